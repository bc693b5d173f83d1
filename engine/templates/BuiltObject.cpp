/*
 * Finds the objects, components and operations that the names in a template's settings refer to,
 * while the tree of a prototype is being filled. A search widens step by step: first to what was
 * written in the asking file, then to files that share names through slots, then to everything.
 * NameResolver starts at the object whose setting is being read and climbs through its parents,
 * while BuiltObject searches downwards and picks among the matches. Failures come back as results,
 * so that the caller can report them.
 */
#include "engine/templates/BuiltObject.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/reflect/RecordCodecs.h"

namespace dezaz {
namespace {

using Reach = BuiltObject::Reach;

// Runs from narrow to wide in the order of the enumerators, which FindAll relies on when it
// compares a reach with the furthest one.
constexpr Reach reachesOutwards[] = {Reach::OwnFile, Reach::SharedBySlots, Reach::Anywhere};

// Each reach includes the one before it, because a scope also shares names with itself.
bool IsInReach(const TemplateScope& written, const TemplateScope& asking, Reach reach) {
    if (reach == Reach::OwnFile) return &written == &asking;
    return reach == Reach::Anywhere || written.SharesNamesWith(asking);
}

// Visits an object before its children and goes on below a match, so the result is in tree order
// and may hold nested objects of one name.
void CollectNamed(const BuiltObject& built, std::string_view name, const TemplateScope& scope, Reach reach,
                  std::vector<const BuiltObject*>& found) {
    if (built.plan->name == name && IsInReach(*built.plan->scope, scope, reach)) found.push_back(&built);
    for (const BuiltObject& child : built.children) CollectNamed(child, name, scope, reach, found);
}

int DepthOf(const BuiltObject* built) {
    return built ? 1 + DepthOf(built->parent) : 0;
}

Component* FindInReach(const BuiltObject& built, const TemplateScope& scope, Reach reach,
                       const std::function<bool(const TypeInfo&)>& test) {
    for (std::size_t index = 0; index < built.plan->components.size(); ++index) {
        // The plan's components and the object's run in parallel: the same index must mean the
        // same component, or the scope would be that of another one.
        Component& component = *built.object->Components()[index];
        if (IsInReach(*built.plan->components[index].scope, scope, reach) && test(TypeOf(component))) return &component;
    }
    return nullptr;
}

}  // namespace

std::vector<const BuiltObject*> BuiltObject::FindAll(std::string_view name, const TemplateScope& scope,
                                                     Reach furthest) const {
    std::vector<const BuiltObject*> found;
    for (const Reach reach : reachesOutwards) {
        // Once a reach has given a match, the wider ones are skipped, so a name in the asking file
        // hides the same name elsewhere.
        if (found.empty() && reach <= furthest) CollectNamed(*this, name, scope, reach, found);
    }
    return found;
}

Result<const BuiltObject*> BuiltObject::Nearest(const std::vector<const BuiltObject*>& candidates) {
    if (candidates.empty()) return nullptr;
    const BuiltObject* nearest = *std::min_element(candidates.begin(), candidates.end(),
                                                   [](auto* a, auto* b) { return DepthOf(a) < DepthOf(b); });
    // A tie matters only at the least depth: depths 2, 3, 3 give the first object, but 2, 2, 3
    // fail as ambiguous.
    for (const BuiltObject* other : candidates) {
        if (other != nearest && DepthOf(other) == DepthOf(nearest)) {
            return Failure{Format("several objects are named \"{}\"", nearest->plan->name)};
        }
    }
    return nearest;
}

Result<Object*> BuiltObject::TargetFor(const LinkCodec& link) const {
    if (link.Accepts(*object)) return object;
    for (const auto& component : object->Components()) {
        if (link.Accepts(*component)) return component.get();
    }
    return Failure{Format("\"{}\" has no {}", plan->name, link.TargetType().Name())};
}

Component* BuiltObject::FindComponent(const TemplateScope& scope,
                                      const std::function<bool(const TypeInfo&)>& test) const {
    Component* own = FindInReach(*this, scope, Reach::OwnFile, test);
    return own ? own : FindInReach(*this, scope, Reach::Anywhere, test);
}

Result<Object*> NameResolver::FindLink(std::string_view path, const LinkCodec& wanted) {
    // An empty path is a link to nothing, which is a success with null and not a failure.
    if (path.empty()) return nullptr;
    const Result<const BuiltObject*> found = FindObject(path);
    if (!found) return found.GetFailure();
    return (*found)->TargetFor(wanted);
}

Result<Instance> NameResolver::LoadAsset(std::string_view path) {
    return ResourceLibrary::Get().Asset(path);
}

Result<Object*> NameResolver::FindOperationOwner(std::string_view objectName, std::string_view operation) {
    const auto hasOperation = [operation](const TypeInfo& type) { return type.FindOperation(operation) != nullptr; };
    if (!objectName.empty()) {
        const Result<const BuiltObject*> named = FindObject(objectName);
        if (!named) return named.GetFailure();
        if (Component* owner = (*named)->FindComponent(scope_, hasOperation)) return owner;
        return Failure{Format("no component of \"{}\" has Operation({})", objectName, operation)};
    }
    // The reach is the outer loop, so a distant ancestor's component written in this file comes
    // before a nearer one from another file.
    for (const Reach reach : reachesOutwards) {
        for (const BuiltObject* built = &origin_; built; built = built->parent) {
            if (Component* owner = FindInReach(*built, scope_, reach, hasOperation)) return owner;
        }
    }
    return Failure{Format("no enclosing component has Operation({})", operation)};
}

// Follows the path step by step. For "../bar/fill" it goes to the origin's parent, finds "bar"
// below that, then "fill" below "bar". Only a plain name at the start is looked for around the
// origin.
Result<const BuiltObject*> NameResolver::FindObject(std::string_view path) const {
    const BuiltObject* current = nullptr;
    for (const std::string& step : Split(path, "/")) {
        if (step == "." || step == "..") {
            if (!current) current = &origin_;
            // Above the root this becomes null, which the check at the end of the step turns into
            // a failure.
            if (step == "..") current = current->parent;
        } else {
            std::vector candidates = current ? current->FindAll(step, scope_, Reach::Anywhere) : FindAround(step);
            // FindAll also tests the object it starts from, but a step must lead away from it: in
            // "panel/panel" the second name may not mean the first panel again.
            std::erase(candidates, current);
            const Result<const BuiltObject*> nearest = BuiltObject::Nearest(candidates);
            if (!nearest) return nearest;
            current = *nearest;
        }
        if (!current) return Failure{Format("there is no object \"{}\"", path)};
    }
    return current;
}

std::vector<const BuiltObject*> NameResolver::FindAround(std::string_view name) const {
    for (const Reach reach : reachesOutwards) {
        for (const BuiltObject* built = &origin_; built; built = built->parent) {
            // Returns the matches of a single subtree, that of the nearest ancestor that has any
            // at this reach, so equal names further out cause no ambiguity.
            if (auto found = built->FindAll(name, scope_, reach); !found.empty()) return found;
        }
    }
    return {};
}

}  // namespace dezaz
