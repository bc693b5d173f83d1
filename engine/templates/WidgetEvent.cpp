/*
 * Turns the text of an event's attribute into bindings of a target, an operation and perhaps a
 * constant, and calls them when the event fires. Read splits the text and hands the pieces to Add,
 * which parses one call, finds its owner through the authored source, tries the argument and
 * stores the binding. Invoke walks the stored list in written order, so mistakes in the text
 * surface at load and not at the first tap. CopyFrom gives a copied event the same operations on
 * mapped targets.
 */
#include "engine/templates/WidgetEvent.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/templates/OperationSource.h"

namespace dezaz {
namespace {

struct WrittenCall {
    std::string object;
    std::string operation;
    JsonNode constant;
};

// "Close", "Select(3)" or "panel.Show(shop)".
WrittenCall ParseCall(std::string_view text) {
    WrittenCall call;
    // The constant is cut off before the dot is looked for, so the dot in "Pick(1.5)" does not
    // count as a separator.
    if (const std::size_t open = text.find('('); open != text.npos && text.ends_with(')')) {
        const std::string constant = Trim(text.substr(open + 1, text.size() - open - 2));
        // "Close()" leaves the constant null and so reads the same as "Close".
        if (!constant.empty()) call.constant = constant;
        text = text.substr(0, open);
    }
    const std::size_t dot = text.rfind('.');
    if (dot != text.npos) call.object = text.substr(0, dot);
    // Without a dot, npos + 1 wraps to 0 and the whole text is the operation. "panel.Show" splits
    // at 5 into "panel" and "Show".
    call.operation = text.substr(dot + 1);
    return call;
}

// Constants are written as everywhere else in a template, but read when the event fires and the file is closed.
class ConstantsOnly final : public AuthoredSource {
    Result<Object*> FindLink(std::string_view, const LinkCodec&) override { return Refusal(); }
    Result<Instance> LoadAsset(std::string_view) override { return Refusal(); }

    static Failure Refusal() { return {"an operation takes a plain constant only"}; }
};

// Serves both the trial in Add, which passes a null target and uses only the verdict on the
// argument, and the real call in Invoke.
Result<> Call(const OperationInfo& operation, Object* target, const JsonNode& argument) {
    ConstantsOnly source;
    Reading reading(&source);
    if (operation.invoke(target, argument, reading)) return {};
    return Failure{Format("the argument of {}: {}", operation.name, reading.Problem())};
}

}  // namespace

void BoundOperations::Invoke(const JsonNode& value) const {
    for (const Binding& binding : bindings_) {
        if (!binding.target) continue;
        const Result<> called =
            Call(*binding.operation, binding.target.Get(), binding.constant.IsNull() ? value : binding.constant);
        // A failed call is logged and the loop goes on, so one bad argument does not hold back the
        // later bindings.
        if (!called) Log::Error("{}", called.Message());
    }
}

bool BoundOperations::Read(const JsonNode& json, const JsonNode* sampleValue, Reading& reading) {
    if (!json.IsString()) return reading.Expected("the name of an operation", json);
    // A second read replaces the earlier bindings instead of adding to them.
    bindings_.clear();
    for (const std::string& call : Split(json.AsString(), ";")) {
        // "Pick(3); Pick(4);" splits into two calls and a blank piece. Blank pieces are skipped,
        // so a trailing semicolon does no harm.
        if (!IsBlank(call) && !Add(Trim(call), sampleValue, reading)) return false;
    }
    return true;
}

bool BoundOperations::Add(std::string_view text, const JsonNode* sampleValue, Reading& reading) {
    auto* source = dynamic_cast<OperationSource*>(reading.Authored());
    if (!source) return reading.Fail("only a template can bind an operation");
    const WrittenCall call = ParseCall(text);
    const Result<Object*> owner = source->FindOperationOwner(call.object, call.operation);
    if (!owner) return reading.Fail(owner.Message());

    // The result is dereferenced unchecked: this relies on FindOperationOwner returning an object
    // whose type has the operation.
    const OperationInfo& operation = *TypeOf(**owner).FindOperation(call.operation);
    const JsonNode* argument = call.constant.IsNull() ? sampleValue : &call.constant;
    if (operation.takesArgument) {
        if (!argument) return reading.Fail(Format("{} needs an argument", operation.name));
        if (const Result<> fits = Call(operation, nullptr, *argument); !fits) return reading.Fail(fits.Message());
    } else if (!call.constant.IsNull()) {
        return reading.Fail(Format("{} takes no argument", operation.name));
    }
    bindings_.push_back({*owner, &operation, call.constant});
    return true;
}

void BoundOperations::CopyFrom(const BoundOperations& original, const Counterparts& counterparts) {
    bindings_ = original.bindings_;
    // The assignment above copied the original's targets, so each one is replaced by what
    // Counterparts gives for it.
    for (Binding& binding : bindings_) binding.target = counterparts.Of(binding.target.Get());
}

}  // namespace dezaz
