/*
 * Copies object trees, whether live or stored as templates, and wakes the copies when they are
 * complete. One pass creates the objects and components and notes which copy belongs to which
 * original; a second pass copies the fields and redirects references within the copied trees. The
 * same copier serves scene files, through a source that is registered at file scope. Calls for
 * single objects are wrapped in Scene::AssembleThenWake, so hooks find the fields filled.
 */
#include "engine/templates/Instantiate.h"

#include <algorithm>
#include <span>

#include "engine/base/Log.h"
#include "engine/reflect/RecordCodecs.h"
#include "engine/scene/Scene.h"
#include "engine/templates/ResourceLibrary.h"

namespace dezaz {
namespace {

// Meant for one call of Copy: the first root, the pairs and the component list stay behind from
// it.
class TreeCopier final : Counterparts {
public:
    explicit TreeCopier(ComponentFilter filter = nullptr) : filter_(filter) {}

    // Returns the copy of the first root. Fields come last, since they may refer to any object of any of the trees.
    SceneObject* Copy(std::span<const SceneObject* const> roots, SceneObject* parent) {
        for (const SceneObject* root : roots) CopyTree(*root, parent);
        // Of searches the pairs by halving, so they must be sorted before the first field is
        // copied and not grow after that.
        std::sort(pairs_.begin(), pairs_.end());
        for (const auto& [type, original, copy] : components_) {
            // The cast to void gives the start of the complete object. A Component pointer may
            // point further in, when the class has another base before Component.
            CopyRecord(*type, dynamic_cast<void*>(copy), dynamic_cast<const void*>(original), *this);
        }
        return firstRoot_;
    }

private:
    struct ComponentCopy {
        const TypeInfo* type;
        const Component* original;
        Component* copy;
    };
    using Pair = std::pair<const Object*, Object*>;

    void CopyTree(const SceneObject& original, SceneObject* parent) {
        SceneObject& copy = SceneObject::Create(original.Name(), parent);
        if (!firstRoot_) firstRoot_ = &copy;
        pairs_.emplace_back(&original, &copy);
        // Takes the object's own flag, not whether it is active in its tree, so an inactive parent
        // does not switch off the copies of its children.
        copy.SetActive(original.IsActiveSelf());
        copy.GetTransform().CopyFrom(original.GetTransform());
        for (const auto& component : original.Components()) {
            // A component that is left out is paired with null, so references to it become null in
            // the copy instead of leading back to the original.
            pairs_.emplace_back(component.get(), CopyComponent(*component, copy));
        }
        for (const SceneObject* child : original.Children()) {
            // A copy that is placed inside its own original must not be copied in turn.
            if (child != firstRoot_ && !child->IsBeingDestroyed()) CopyTree(*child, &copy);
        }
    }

    Component* CopyComponent(const Component& original, SceneObject& object) {
        if (filter_ && !filter_(original)) return nullptr;
        const TypeInfo& type = TypeOf(original);
        if (!type.CanCreate()) {
            Log::Warning("The copy of {} has no {}, which is not reflected", object.Name(), type.Name());
            return nullptr;
        }
        std::shared_ptr<Component> copy(static_cast<Component*>(type.CreateUnique().release()));
        copy->SetEnabled(original.IsEnabled());
        // The raw pointer is noted before the ownership moves to the object in the next line.
        components_.push_back({&type, &original, copy.get()});
        return &object.AddComponent(std::move(copy));
    }

    // What is not in the copied trees is returned unchanged. A button's link to a label beside it
    // leads to the new label, but its link to an object outside remains a link to that same
    // object.
    Object* Of(Object* original) const override {
        const auto found = std::lower_bound(pairs_.begin(), pairs_.end(), Pair(original, nullptr));
        return found != pairs_.end() && found->first == original ? found->second : original;
    }

    ComponentFilter filter_;
    SceneObject* firstRoot_ = nullptr;
    std::vector<Pair> pairs_;
    std::vector<ComponentCopy> components_;
};

const SceneObject& PrototypeWith(const Template& stored, SampleData sampleData) {
    Expect(stored, "The template is absent");
    return ResourceLibrary::Get().Prototype(stored.Path(), sampleData);
}

Action FindSceneFile(const std::string& name) {
    const std::string path = std::string(ResourceLibrary::scenesFolder) + name;
    if (ResourceLibrary::Get().Resolve(path).empty()) return {};
    // Read now, so that a broken file fails while the old scene still stands.
    const Ref<const SceneObject> scene = &ResourceLibrary::Get().Prototype(path, SampleData::Without);
    // The file's root only holds the scene together: its children are copied without a parent and
    // become the roots. They go through one copier, so links between them are redirected too.
    return [scene] { TreeCopier().Copy(scene->Children(), nullptr); };
}

const Scene::Source sceneFiles(&FindSceneFile);

SceneObject* CopyAndWake(const SceneObject& original, SceneObject* parent, ComponentFilter filter) {
    const SceneObject* roots[] = {&original};
    SceneObject* copy = nullptr;
    // Waking waits until Copy has returned, or OnCreated could see fields that are still at their
    // defaults.
    Scene::AssembleThenWake([&] { copy = TreeCopier(filter).Copy(roots, parent); });
    return copy;
}

}  // namespace

const SceneObject& Prototype(const Template& stored) {
    return PrototypeWith(stored, SampleData::Without);
}

SceneObject* Instantiate(const SceneObject& original, ParentObject parent) {
    return CopyAndWake(original, parent.object, nullptr);
}

SceneObject* Instantiate(const Template& stored, ParentObject parent) {
    return Instantiate(Prototype(stored), parent);
}

SceneObject* InstantiateWithSampleData(const Template& stored, ParentObject parent, ComponentFilter filter) {
    return CopyAndWake(PrototypeWith(stored, SampleData::With), parent.object, filter);
}

}  // namespace dezaz
