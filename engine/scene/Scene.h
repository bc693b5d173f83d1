#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

// The one scene that is loaded, with the objects kept from earlier ones.
namespace dezaz::Scene {

// Replaces the scene at the end of the frame; of several requests in one frame the last counts. The old objects
// are destroyed, then the new ones wake in their authored order, then Loaded is raised.
void Load(std::string name);
// Holds a requested load back until it is allowed again.
void AllowActivation(bool allowed);
const std::string& Name();
Signal<const std::string&>& Loaded();

// Makes the objects of a scene by its name. Where it finds none, the old scene stays and an error is logged.
struct Source {
    // Returns what creates the objects, or nothing for an unknown name.
    using Finder = Action (*)(const std::string& name);
    explicit Source(Finder finder);
};

// Holds back the hooks of the components that assemble makes until the whole tree stands.
void AssembleThenWake(const Action& assemble);

// An inactive object outside the scene, owned by the caller: what is put below it is never woken, drawn or found.
std::shared_ptr<SceneObject> CreateDormantRoot();

const std::vector<SceneObject*>& Roots();
// The first active object of that name.
SceneObject* FindObject(std::string_view name);

// The first component that is a T, a class or an interface.
template <class T>
T* Find(Inactive inactive = Inactive::Skip) {
    for (const SceneObject* root : Roots()) {
        if (inactive == Inactive::Skip && !root->IsActiveSelf()) continue;
        if (T* found = root->GetComponentInChildren<T>(inactive)) return found;
    }
    return nullptr;
}

template <class T>
std::vector<T*> FindAll(Inactive inactive = Inactive::Skip) {
    std::vector<T*> all;
    for (const SceneObject* root : Roots()) {
        if (inactive == Inactive::Skip && !root->IsActiveSelf()) continue;
        for (T* found : root->GetComponentsInChildren<T>(inactive)) all.push_back(found);
    }
    return all;
}

}  // namespace dezaz::Scene
