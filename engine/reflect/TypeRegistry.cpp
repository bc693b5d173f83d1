/*
 * Keeps the one table of class descriptions and looks classes up in it by type or by name.
 * Registration fills the entry of a class, indexes it by name and by base, and then rebuilds the
 * flattened field lists of the class and its heirs. A lookup by name gathers candidates, narrows
 * them by base if one is given, and only then insists on a single match. Pointers to entries are
 * handed out and kept, so an entry must never move.
 */
#include <algorithm>
#include <mutex>
#include <unordered_map>

#include "engine/base/Error.h"
#include "engine/reflect/TypeInfo.h"

namespace dezaz {
namespace {

// "dezaz::meta::Loan<dezaz::meta::Sticker>" becomes "Loan".
std::string ShortNameOf(const std::type_info& type) {
    // Text inside angle brackets is skipped, so the last colon belongs to the outer name. Without
    // a colon, rfind gives npos and npos + 1 wraps to 0, which keeps the whole name.
    std::string name;
    int depth = 0;
    for (const char character : ReadableName(type)) {
        if (character == '<') ++depth;
        if (depth == 0) name += character;
        if (character == '>') --depth;
    }
    return name.substr(name.rfind(':') + 1);
}

const TypeInfo* OnlyOne(const std::vector<const TypeInfo*>& types, std::string_view name) {
    Expect(types.size() <= 1, "{} classes are named {}; use the full name", types.size(), name);
    return types.empty() ? nullptr : types.front();
}

}  // namespace

// Filled by the REFLECT lines before main starts. After that it only gains the names of unreflected classes, but
// may do so on any thread.
class TypeRegistry {
public:
    static TypeRegistry& Get() {
        static TypeRegistry registry;
        return registry;
    }

    TypeInfo& Entry(const std::type_info& type) {
        const std::lock_guard lock(mutex_);
        const auto known = types_.find(&type);
        // An unordered_map does not move its elements when it grows, so the reference outlives the
        // lock and later insertions.
        return (known != types_.end() ? known : types_.try_emplace(&type, ShortNameOf(type)).first)->second;
    }

    void Register(const std::type_info& identity, TypeInfo::Description description) {
        // The entry may exist already from an earlier TypeOf; filling it in place lets pointers
        // taken then see the description.
        TypeInfo& type = Entry(identity);
        type.own_ = std::move(description);
        type.reflected_ = true;
        reflected_.push_back(&type);
        byName_.emplace(type.Name(), &type);
        // A second entry under an equal name would make the class ambiguous with itself.
        if (type.FullName() != type.Name()) byName_.emplace(type.FullName(), &type);
        for (const TypeInfo::Base& base : type.Bases()) heirs_.emplace(base.type, &type);
        GatherFields(type);
    }

    std::vector<const TypeInfo*> Named(std::string_view name) const {
        std::vector<const TypeInfo*> types;
        for (auto [entry, end] = byName_.equal_range(name); entry != end; ++entry) types.push_back(entry->second);
        return types;
    }

    const std::vector<const TypeInfo*>& Reflected() const { return reflected_; }

private:
    // Source files register in no certain order, so a base may arrive after its heirs.
    void GatherFields(TypeInfo& type) {
        // Starts afresh, because this runs again whenever a base registers after its heir.
        type.allFields_.clear();
        for (const TypeInfo::Base& base : type.Bases()) {
            // The copy is shifted, not the base's own entry: a field at 8 in a base at 16 lies at
            // 24 here.
            for (const FieldInfo& field : base.type->Fields())
                type.allFields_.emplace_back(field).offset += base.offset;
        }
        type.allFields_.insert(type.allFields_.end(), type.own_.fields.begin(), type.own_.fields.end());
        // Heirs hold copies of this list, so theirs are rebuilt too, down through all descendants.
        for (auto [heir, end] = heirs_.equal_range(&type); heir != end; ++heir) GatherFields(*heir->second);
    }

    std::mutex mutex_;
    // By address, because type_info itself takes file-local classes of the same name for equal.
    std::unordered_map<const std::type_info*, TypeInfo> types_;
    std::vector<const TypeInfo*> reflected_;
    // Short-name keys are views into the entries' own strings.
    std::unordered_multimap<std::string_view, const TypeInfo*> byName_;
    std::unordered_multimap<const TypeInfo*, TypeInfo*> heirs_;
};

const TypeInfo& TypeOf(const std::type_info& type) {
    return TypeRegistry::Get().Entry(type);
}

void RegisterType(const std::type_info& type, TypeInfo::Description description) {
    TypeRegistry::Get().Register(type, std::move(description));
}

std::vector<const TypeInfo*> TypesNamed(std::string_view name) {
    return TypeRegistry::Get().Named(name);
}

const TypeInfo* FindType(std::string_view name) {
    return OnlyOne(TypesNamed(name), name);
}

const TypeInfo* FindType(std::string_view name, const TypeInfo& base) {
    std::vector<const TypeInfo*> types = TypesNamed(name);
    std::erase_if(types, [&](const TypeInfo* type) { return !type->IsA(base); });
    return OnlyOne(types, name);
}

std::vector<const TypeInfo*> TypesOfKind(const TypeInfo& base) {
    std::vector<const TypeInfo*> types = TypeRegistry::Get().Reflected();
    std::erase_if(types, [&](const TypeInfo* type) { return !type->IsA(base); });
    std::sort(types.begin(), types.end(), [](const TypeInfo* a, const TypeInfo* b) { return a->Name() < b->Name(); });
    return types;
}

}  // namespace dezaz
