#pragma once

#include <vector>

#include "engine/async/Routine.h"
#include "engine/base/Bind.h"
#include "engine/scene/SceneObject.h"

namespace dezaz {

// A behaviour of a scene object, which owns it. Others hold it by Ref.
//
// OnCreated runs once, when the object is first active: for an object that begins inactive, its caller's Setup may
// come earlier. In a tree that wakes together, every OnCreated comes before any OnEnabled, both parents first.
class Component : public Object {
public:
    Component() = default;
    Component(const Component&) = delete;

    SceneObject& GetObject() const { return *object_; }
    Transform& GetTransform() const { return object_->GetTransform(); }
    // Of the whole object; SetEnabled concerns this component alone.
    void SetActive(bool active) { object_->SetActive(active); }
    bool IsActive() const { return object_ && object_->IsActiveInHierarchy(); }

    bool IsEnabled() const { return enabled_; }
    void SetEnabled(bool enabled);
    bool IsActiveAndEnabled() const { return enabled_ && IsActive(); }
    // Takes this component off its object at the end of the frame.
    void RemoveComponent();

    // Runs the first step at once. On an inactive object it does nothing.
    RoutineHandle StartRoutine(Routine routine);
    // A routine that waits that many scaled seconds, at least until the next frame, and then acts.
    RoutineHandle RunAfter(float seconds, Action action);
    void StopAllRoutines();

    // A dynamic_cast that is made only once: layout asks it of every component.
    ILayoutElement* AsLayoutElement();
    // The object's size has changed.
    virtual void OnRectChanged() {}

protected:
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    // Before its first Update.
    virtual void OnStart() {}
    virtual void OnDisabled() {}
    // Only after an OnCreated.
    virtual void OnDestroyed() {}
    virtual void OnApplicationPause(bool /*paused*/) {}
    virtual void OnApplicationFocus(bool /*focused*/) {}
    virtual void OnApplicationQuit() {}

private:
    friend class Lifecycle;
    friend class SceneObject;
    enum Tick { fixedTick, updateTick, lateTick, tickCount };

    // Override these freely. The versions here sign the component off, so that an idle screen costs nothing.
    virtual void FixedUpdate() { wantsTick_[fixedTick] = false; }
    virtual void Update() { wantsTick_[updateTick] = false; }
    virtual void LateUpdate() { wantsTick_[lateTick] = false; }

    SceneObject* object_ = nullptr;
    std::vector<RoutineHandle> routines_;
    ILayoutElement* layoutElement_ = nullptr;
    bool layoutElementKnown_ = false;
    bool enabled_ = true;
    bool created_ = false;
    bool running_ = false;
    bool started_ = false;
    bool ending_ = false;
    bool wantsTick_[tickCount] = {true, true, true};
    bool listedForTick_[tickCount] = {};
};

}  // namespace dezaz
