#pragma once

#include "engine/graphics/animation/ClipAnimation.h"
#include "engine/templates/WidgetEvent.h"

// Components that templates wire to each other, so that timing and animation need no code of their own.
namespace dezaz::data {

// A one-shot delay in game time. Starting it again drops the earlier wait, and so does disabling it.
class DelayHandler final : public Component {
    REFLECTED(DelayHandler)

public:
    void StartTimer() { StartTimerFor(duration); }
    void StartTimerFor(float newDuration);
    void StopTimer() { StopAllRoutines(); }

    WidgetEvent<> timeoutEvent;

private:
    void OnStart() override;
    void OnDisabled() override { StopTimer(); }

    // A label for authors.
    std::string id;
    float duration = 0;
    bool autoStart = false;
};

class UnityEventDelegator final : public Component {
    REFLECTED(UnityEventDelegator)

public:
    struct DelegationInfo {
        std::string id;
        WidgetEvent<> delegates;
    };

    void DelegateAll();
    void Delegate(const std::string& id);

private:
    std::vector<DelegationInfo> delegations;
};

// Answers the marks of the clips that play on its object.
class UnityAnimatorEventHandler final : public Component, public IAnimationEventListener {
    REFLECTED(UnityAnimatorEventHandler)

public:
    struct AnimationEvent {
        std::string name;
        WidgetEvent<> action;
    };

    void OnAnimationEvent(const std::string& eventName) override;

private:
    std::vector<AnimationEvent> animationEvents;
};

// Plays the clips of the ClipAnimation on its object. Each start first stops whatever plays.
class UnityAnimationPlayer final : public Component {
public:
    void Play(const std::string& animationName);
    void PlayDefault();
    // Adds the clip in the place of one of that name, which is its own unless another is given.
    void PlayClip(Clip animationClip, std::string animationName = {});
    void RemoveClip(const std::string& animationName) { Animation().RemoveClip(animationName); }
    void Stop() { Animation().Stop(); }

private:
    ClipAnimation& Animation() const { return *Ref(GetObject().GetComponent<ClipAnimation>()); }
};

// For finding out when an object dies.
class OnDestroyChecker final : public Component {
    void OnDestroyed() override;
};

}  // namespace dezaz::data
