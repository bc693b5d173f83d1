/*
 * Switches a component on and off and runs its routines. Enabling or disabling only records the
 * state and tells the lifecycle, which also handles removal. Routines start only while the
 * component is active, and their handles are kept here so that they can be stopped together.
 */
#include "engine/scene/Component.h"

#include "engine/scene/Lifecycle.h"

namespace dezaz {
namespace {

// Takes the action by value, because the coroutine outlives the call that started it.
Routine ActAfter(float seconds, Action action) {
    co_await Seconds(seconds);
    Call(std::move(action));
}

}  // namespace

void Component::SetEnabled(bool enabled) {
    if (enabled_ == enabled) return;
    enabled_ = enabled;
    if (!object_) return;
    object_->MarkLayoutStale();
    Lifecycle::Get().Wake({this});
}

ILayoutElement* Component::AsLayoutElement() {
    // The cast runs once and a null result is remembered too, so the first call must not come from
    // a constructor.
    if (!std::exchange(layoutElementKnown_, true)) layoutElement_ = dynamic_cast<ILayoutElement*>(this);
    return layoutElement_;
}

void Component::RemoveComponent() {
    Lifecycle::Get().RemoveLater(*this);
}

RoutineHandle Component::StartRoutine(Routine routine) {
    if (!IsActive()) return {};
    // Drops finished routines, or the list would grow with each start.
    std::erase_if(routines_, [](const RoutineHandle& handle) { return !handle.IsRunning(); });
    // Stored before the first step runs, so that StopAllRoutines called from that step finds it.
    // Kept as a copy, because the step may start more routines and move the list.
    const RoutineHandle handle = routines_.emplace_back(routine.Attach(*this));
    routine.RunFirstStep();
    return handle;
}

RoutineHandle Component::RunAfter(float seconds, Action action) {
    return StartRoutine(ActAfter(seconds, std::move(action)));
}

void Component::StopAllRoutines() {
    for (const RoutineHandle& handle : routines_) handle.Stop();
    routines_.clear();
}

}  // namespace dezaz
