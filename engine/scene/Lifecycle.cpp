/*
 * Carries components from creation through their ticks to their end. Waking runs OnCreated and
 * settles who is running; a running component waits in toStart_ for its OnStart and then stands in
 * the tick lists that the frame phases walk. A wish to destroy an object or remove a component is
 * only noted, and RunDestroys later runs the last hooks of a batch before freeing it. The lists
 * hold Refs that are checked again before use, since a hook can change the state that put a
 * component there.
 */
#include "engine/scene/Lifecycle.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/loop/Application.h"
#include "engine/loop/Engine.h"
#include "engine/loop/Time.h"

namespace dezaz {
namespace {

// After a long stall the missed fixed steps are dropped rather than stalling the next frame too.
constexpr float mostFixedTimePerFrame = 0.34f;

const FrameStep runFixedSteps(FramePhase::FixedSteps, [] { Lifecycle::Get().RunFixedSteps(); });
const FrameStep runStarts(FramePhase::Starts, [] { Lifecycle::Get().RunStarts(); });
const FrameStep runUpdates(FramePhase::Updates, [] { Lifecycle::Get().RunUpdates(); });
const FrameStep runLateUpdates(FramePhase::LateUpdates, [] { Lifecycle::Get().RunLateUpdates(); });
const FrameStep runDestroys(FramePhase::Destroys, [] { Lifecycle::Get().RunDestroys(); });
const FrameStep destroyScene(FramePhase::Shutdown, [] { Lifecycle::Get().DestroyAllRoots(); });

// The visitor's false, given by the comma operator, keeps the walk going through the whole tree.
// Refs are gathered first because the hooks that run on them later may alter the tree.
void CollectComponents(const SceneObject& object, std::vector<Ref<Component>>& all) {
    object.VisitComponents(Inactive::Include, [&](Component* component) { return all.emplace_back(component), false; });
}

}  // namespace

Lifecycle& Lifecycle::Get() {
    return Global<Lifecycle>();
}

Lifecycle::Lifecycle() {
    auto& application = Global<Application>();
    application.pausedChanged.Connect(
        [](bool paused) { Get().NotifyAll([=](Component& each) { each.OnApplicationPause(paused); }); });
    application.focusChanged.Connect(
        [](bool focused) { Get().NotifyAll([=](Component& each) { each.OnApplicationFocus(focused); }); });
    application.quitting.Connect([] { Get().NotifyAll(&Component::OnApplicationQuit); });
}

// Frees what is left without running a hook; those come from DestroyAllRoots. Free leaves roots_
// alone, so the loop may walk it directly.
Lifecycle::~Lifecycle() {
    for (SceneObject* root : roots_) Free(*root);
}

void Lifecycle::Wake(std::span<const Ref<Component>> components) {
    // During an assembly the components are only gathered, and AssembleThenWake wakes them
    // afterwards.
    if (assembled_) {
        assembled_->insert(assembled_->end(), components.begin(), components.end());
        return;
    }
    for (const Ref<Component>& component : components) {
        if (!component || component->created_ || component->ending_ || !component->IsActive()) continue;
        // Set before the hook, so that a Wake from inside it does not create the component again.
        component->created_ = true;
        RunLoggingFailure([&] { component->OnCreated(); });
    }
    // This also covers those skipped above: a component created earlier may have been switched on
    // or off.
    for (const Ref<Component>& component : components) {
        if (component) RefreshRunning(*component);
    }
}

// Calls can nest. The outer list is back in place before the final Wake, so the components of an
// inner call join it and wake with the outer tree. Where assemble throws, the gathered ones are
// not woken here.
void Lifecycle::AssembleThenWake(const Action& assemble) {
    std::vector<Ref<Component>> assembled;
    auto* outer = std::exchange(assembled_, &assembled);
    try {
        assemble();
    } catch (...) {
        assembled_ = outer;
        throw;
    }
    assembled_ = outer;
    Wake(assembled);
}

std::shared_ptr<SceneObject> Lifecycle::CreateDormantRoot() {
    auto* root = new SceneObject({});
    root->activeSelf_ = root->activeInHierarchy_ = false;
    // The root stands in no list, so the shared_ptr must free it, and by Free: a plain delete
    // would leave the children, which are held by raw pointers.
    return {root, [](SceneObject* object) { Free(*object); }};
}

// Acts only when the due state differs from running_, so repeated calls give one hook. running_
// changes before the hook runs, which may therefore switch the component again.
void Lifecycle::RefreshRunning(Component& component) {
    const bool running = component.created_ && !component.ending_ && component.IsActiveAndEnabled();
    if (std::exchange(component.running_, running) == running) return;
    // RunTick drops components that are not running, so one that has already started must be
    // listed anew.
    if (running && component.started_) ListForTicks(component);
    if (running && !component.started_) toStart_.emplace_back(&component);
    RunLoggingFailure([&] { running ? component.OnEnabled() : component.OnDisabled(); });
}

void Lifecycle::ListForTicks(Component& component) {
    for (int tick = 0; tick < Component::tickCount; ++tick) {
        // listedForTick_ keeps a component from standing in a list twice and getting two hooks in
        // one pass.
        if (component.wantsTick_[tick] && !std::exchange(component.listedForTick_[tick], true)) {
            ticking_[tick].emplace_back(&component);
        }
    }
}

void Lifecycle::RunFixedSteps() {
    // Only this frame's share is capped: a delta of 2 seconds adds 0.34. A rest smaller than one
    // step is carried over; with a step of 0.02, say, 0.05 owed gives two steps and leaves 0.01.
    fixedTimeOwed_ += std::min(Time::Delta(), mostFixedTimePerFrame);
    for (; fixedTimeOwed_ >= Time::fixedStep; fixedTimeOwed_ -= Time::fixedStep) {
        RunTick(Component::fixedTick, &Component::FixedUpdate);
    }
}

void Lifecycle::RunStarts() {
    // An OnStart may enable further components. They fall into the emptied toStart_ and start in
    // the next round, still in this frame.
    while (!toStart_.empty()) {
        for (const Ref<Component>& component : std::exchange(toStart_, {})) {
            // started_ is set only for a running component. One disabled by now leaves the list
            // unstarted, and RefreshRunning adds it again when it is next enabled. That can also
            // enter a component twice, and started_ then stops the second entry.
            if (!component || !component->running_ || std::exchange(component->started_, true)) continue;
            ListForTicks(*component);
            RunLoggingFailure([&] { component->OnStart(); });
        }
    }
}

// Newcomers lie beyond count and get their first hook in the next pass.
void Lifecycle::RunTick(Component::Tick tick, void (Component::*hook)()) {
    std::vector<Ref<Component>>& list = ticking_[tick];
    // By index: a hook may enable other components, which then join the list.
    for (size_t index = 0, count = list.size(); index < count; ++index) {
        Component* component = list[index].Get();
        if (component && component->running_) RunLoggingFailure([&] { (component->*hook)(); });
    }
    // Clears listedForTick_ along with the entry, so that ListForTicks can add the component
    // later. One that does not override Update, for example, is called once, its base version
    // clears wantsTick_, and it leaves the list here.
    std::erase_if(list, [tick](const Ref<Component>& component) {
        return !component || !(component->listedForTick_[tick] = component->running_ && component->wantsTick_[tick]);
    });
}

void Lifecycle::NotifyAll(const std::function<void(Component&)>& notice) {
    std::vector<Ref<Component>> all;
    for (const SceneObject* root : roots_) CollectComponents(*root, all);
    for (const Ref<Component>& component : all) {
        // Disabled components are told too, as long as their object is active. The test comes just
        // before each call because an earlier notice may have changed the answer.
        if (component && component->created_ && component->IsActive()) RunLoggingFailure([&] { notice(*component); });
    }
}

void Lifecycle::DestroyLater(SceneObject& object, float afterSeconds) {
    toDestroy_.push_back({&object, Time::Now() + afterSeconds});
}

void Lifecycle::RemoveLater(Component& component) {
    toRemove_.emplace_back(&component);
}

void Lifecycle::RunDestroys() {
    // The hooks of the dying may doom further objects.
    while (true) {
        std::vector<Ref<SceneObject>> due;
        // Takes out what is due and forgets entries whose object is already gone; the rest wait
        // for their time.
        std::erase_if(toDestroy_, [&](const PendingDestroy& pending) {
            if (pending.object && pending.time <= Time::Now()) return due.push_back(pending.object), true;
            return !pending.object;
        });
        if (due.empty() && toRemove_.empty()) return;
        // Emptied before the hooks run, so that removals they ask for are kept for the next round.
        const auto removed = std::exchange(toRemove_, {});
        End(removed);
        for (const Ref<Component>& each : removed) {
            Component* component = each.Get();
            if (!component) continue;
            // Holds the component until the end of this iteration, so that it is not destroyed in
            // the midst of the erase.
            const auto lastShare = component->shared_from_this();
            component->EndLife();
            component->object_->MarkLayoutStale();
            std::erase(component->object_->components_, lastShare);
        }
        DestroyNow(due);
    }
}

void Lifecycle::DestroySceneRoots() {
    // Copied first, since DestroyNow takes each object off roots_.
    std::vector<Ref<SceneObject>> leaving;
    for (SceneObject* root : roots_) {
        if (!root->keptAcrossScenes_) leaving.emplace_back(root);
    }
    DestroyNow(leaving);
}

void Lifecycle::DestroyAllRoots() {
    DestroySceneRoots();
    while (!roots_.empty()) DestroyNow({roots_.begin(), roots_.end()});
}

void Lifecycle::DestroyNow(const std::vector<Ref<SceneObject>>& objects) {
    for (const Ref<SceneObject>& object : objects) object->doomed_ = true;
    // What the last hooks add to the dying trees must get its own last hooks.
    while (true) {
        std::vector<Ref<Component>> components;
        for (const Ref<SceneObject>& object : objects) CollectComponents(*object, components);
        // End sets ending_, so a later round finds only components added since, and the loop stops
        // when there are none.
        std::erase_if(components, [](const Ref<Component>& component) { return component->ending_; });
        if (components.empty()) break;
        End(components);
    }
    for (const Ref<SceneObject>& each : objects) {
        SceneObject* object = each.Get();
        // The list may name an object twice, or together with one below it, so an earlier
        // iteration may have freed this one.
        if (!object) continue;
        // Must come before Free, or the parent's list or the roots would keep a pointer to a
        // deleted object.
        object->Unlink();
        EndLives(*object);
        Free(*object);
    }
}

// While their last hooks run, the components that die together can still reach each other.
void Lifecycle::End(const std::vector<Ref<Component>>& components) {
    // All are disabled in this pass before the next one runs the first OnDestroyed.
    for (const Ref<Component>& component : components) {
        if (!component) continue;
        component->ending_ = true;
        component->StopAllRoutines();
        RefreshRunning(*component);
    }
    for (const Ref<Component>& component : components) {
        // Clearing created_ allows one OnDestroyed at most, and none for a component that never
        // had its OnCreated.
        if (component && std::exchange(component->created_, false)) {
            RunLoggingFailure([&] { component->OnDestroyed(); });
        }
    }
}

void Lifecycle::EndLives(SceneObject& object) {
    object.EndLife();
    for (const auto& component : object.components_) component->EndLife();
    for (SceneObject* child : object.children_) EndLives(*child);
}

// Runs no hooks. The exchanged component list dies at the end of its loop, so components that
// nobody else shares are destroyed while their object still exists.
void Lifecycle::Free(SceneObject& object) {
    for (SceneObject* child : std::exchange(object.children_, {})) Free(*child);
    for (const auto& component : std::exchange(object.components_, {})) {
        // One that somebody still shares must not point at the freed object.
        if (component.use_count() > 1) component->object_ = nullptr;
    }
    delete &object;
}

}  // namespace dezaz
