/*
 * Carries out what templates wire up: a delay emits its event, an id or an animation's mark picks
 * the events to emit, and clips are played by name. The operations listed in the reflection are
 * open to templates; PlayClip is not among them and is called from code.
 */
#include "data/util/AuthoredActions.h"

#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(DelayHandler, Base(Component), id, duration, autoStart, timeoutEvent, Operation(StartTimer),
        Operation(StartTimerFor), Operation(StopTimer))
REFLECT(UnityEventDelegator::DelegationInfo, id, delegates)
REFLECT(UnityEventDelegator, Base(Component), delegations, Operation(DelegateAll), Operation(Delegate))
REFLECT(UnityAnimatorEventHandler::AnimationEvent, name, action)
REFLECT(UnityAnimatorEventHandler, Base(Component), animationEvents)
REFLECT(UnityAnimationPlayer, Base(Component), Operation(Play), Operation(PlayDefault), Operation(RemoveClip),
        Operation(Stop))
REFLECT(OnDestroyChecker, Base(Component))

void DelayHandler::OnStart() {
    // Disabling stops the wait, and enabling again does not resume it.
    if (autoStart) StartTimer();
}

void DelayHandler::StartTimerFor(float newDuration) {
    // Without this an earlier wait would emit as well.
    StopTimer();
    RunAfter(newDuration, [this] { timeoutEvent.Emit(); });
}

void UnityEventDelegator::DelegateAll() {
    for (const DelegationInfo& delegation : delegations) delegation.delegates.Emit();
}

void UnityEventDelegator::Delegate(const std::string& id) {
    // Entries may share an id: all that match emit, in their authored order. An unknown id does
    // nothing.
    for (const DelegationInfo& delegation : delegations) {
        if (delegation.id == id) delegation.delegates.Emit();
    }
}

void UnityAnimatorEventHandler::OnAnimationEvent(const std::string& eventName) {
    for (const AnimationEvent& event : animationEvents) {
        if (event.name == eventName) event.action.Emit();
    }
}

void UnityAnimationPlayer::Play(const std::string& animationName) {
    Stop();
    Animation().Play(animationName);
}

void UnityAnimationPlayer::PlayDefault() {
    Stop();
    Animation().Play();
}

void UnityAnimationPlayer::PlayClip(Clip animationClip, std::string animationName) {
    // The name has to be taken before the clip is moved away below.
    if (animationName.empty()) animationName = animationClip.name;
    Stop();
    Animation().AddClip(std::move(animationClip), animationName);
    Animation().Play(animationName);
}

void OnDestroyChecker::OnDestroyed() {
    Log::Info("{} destroyed!!!!!", GetObject().Name());
}

}  // namespace dezaz::data
