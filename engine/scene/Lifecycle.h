/*
 * Keeps the scene's roots and the lists through which components are woken, started, ticked and
 * ended. SceneObject and Scene report changes here, and the Run methods, called from the phases of
 * the frame, work the lists off.
 */
#pragma once

#include <array>
#include <span>

#include "engine/scene/Component.h"

namespace dezaz {

// Owns the scene's objects and calls the hooks of their components in order. For engine/scene only.
class Lifecycle {
public:
    static Lifecycle& Get();
    Lifecycle();
    ~Lifecycle();

    // Not const, because SceneObject links and unlinks itself in this list.
    std::vector<SceneObject*>& Roots() { return roots_; }

    // Runs the OnCreated, OnEnabled and OnDisabled that the components' present state calls for.
    void Wake(std::span<const Ref<Component>> components);
    void Wake(std::initializer_list<Ref<Component>> components) { Wake(std::span(components)); }
    void AssembleThenWake(const Action& assemble);

    static std::shared_ptr<SceneObject> CreateDormantRoot();

    void RunFixedSteps();
    void RunStarts();
    void RunUpdates() { RunTick(Component::updateTick, &Component::Update); }
    void RunLateUpdates() { RunTick(Component::lateTick, &Component::LateUpdate); }

    void DestroyLater(SceneObject& object, float afterSeconds);
    void RemoveLater(Component& component);
    void RunDestroys();
    void DestroySceneRoots();
    void DestroyAllRoots();

private:
    struct PendingDestroy {
        Ref<SceneObject> object;
        double time;
    };

    void RefreshRunning(Component& component);
    void ListForTicks(Component& component);
    void RunTick(Component::Tick tick, void (Component::*hook)());
    void NotifyAll(const std::function<void(Component&)>& notice);
    void DestroyNow(const std::vector<Ref<SceneObject>>& objects);
    void End(const std::vector<Ref<Component>>& components);
    void EndLives(SceneObject& object);
    static void Free(SceneObject& object);

    std::vector<SceneObject*> roots_;
    // Points to the local list of the innermost AssembleThenWake still under way, and is null
    // outside of one.
    std::vector<Ref<Component>>* assembled_ = nullptr;
    // Can hold a component twice, or one disabled since.
    std::vector<Ref<Component>> toStart_;
    // One list per Tick; a component's listedForTick_ says whether it stands there.
    std::array<std::vector<Ref<Component>>, Component::tickCount> ticking_;
    std::vector<PendingDestroy> toDestroy_;
    std::vector<Ref<Component>> toRemove_;
    // Less than one fixed step once RunFixedSteps returns.
    float fixedTimeOwed_ = 0;
};

}  // namespace dezaz
