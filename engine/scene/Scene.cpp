/*
 * Swaps scenes at the end of a frame and finds objects by name. Load only notes a request; once
 * activation is allowed, EndFrame gets a builder from the registered finders and has Lifecycle
 * destroy the old roots and wake the new ones.
 */
#include "engine/scene/Scene.h"

#include <optional>

#include "engine/base/Error.h"
#include "engine/base/Global.h"
#include "engine/loop/Engine.h"
#include "engine/scene/Lifecycle.h"

namespace dezaz::Scene {
namespace {

struct LoadedScene {
    std::string name;
    std::optional<std::string> requested;
    bool activationAllowed = true;
    Signal<const std::string&> loaded;
};

std::vector<Source::Finder>& Finders() {
    // Being local, it exists from the first call on, so Source objects in other files may register
    // in any order during static initialization.
    static std::vector<Source::Finder> finders;
    return finders;
}

Action FindBuilder(const std::string& name) {
    for (const auto finder : Finders()) {
        if (Action build = finder(name)) return build;
    }
    Fail("There is no scene named \"{}\"", name);
}

void EndFrame() {
    Lifecycle::Get().RunDestroys();
    auto& scene = Global<LoadedScene>();
    if (!scene.requested || !scene.activationAllowed) return;
    // The request is cleared first, so an unknown name fails once and not in every frame.
    const std::string name = *std::exchange(scene.requested, std::nullopt);
    // Comes before the destruction, since FindBuilder does not return for an unknown name.
    const Action build = FindBuilder(name);
    Lifecycle::Get().DestroySceneRoots();
    // Set before the waking, so that the first hooks already see the new name.
    scene.name = name;
    AssembleThenWake(build);
    scene.loaded.Emit(name);
    Lifecycle::Get().RunDestroys();
}

const FrameStep endFrame(FramePhase::LastDestroys, &EndFrame);

SceneObject* FindActiveAmong(const std::vector<SceneObject*>& objects, std::string_view name) {
    // A match deep under one root comes before a later root of the same name.
    for (SceneObject* object : objects) {
        if (!object->IsActiveSelf()) continue;
        if (auto* found = object->Name() == name ? object : FindActiveAmong(object->Children(), name)) return found;
    }
    return nullptr;
}

}  // namespace

void Load(std::string name) {
    Global<LoadedScene>().requested = std::move(name);
}
void AllowActivation(bool allowed) {
    Global<LoadedScene>().activationAllowed = allowed;
}
const std::string& Name() {
    return Global<LoadedScene>().name;
}
Signal<const std::string&>& Loaded() {
    return Global<LoadedScene>().loaded;
}

Source::Source(Finder finder) {
    Finders().push_back(finder);
}

void AssembleThenWake(const Action& assemble) {
    Lifecycle::Get().AssembleThenWake(assemble);
}

std::shared_ptr<SceneObject> CreateDormantRoot() {
    return Lifecycle::CreateDormantRoot();
}

const std::vector<SceneObject*>& Roots() {
    return Lifecycle::Get().Roots();
}
SceneObject* FindObject(std::string_view name) {
    return FindActiveAmong(Roots(), name);
}

}  // namespace dezaz::Scene
