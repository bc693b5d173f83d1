#pragma once

#include "engine/base/Action.h"
#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Label;
class TimerRing;
}  // namespace dezaz

namespace dezaz::match {

// A ring that empties in real time, with the seconds that are left. It is hidden while it does not run.
class HeaderTimerView final : public UnityView {
public:
    // With no time left it only stops. A countdown that is replaced or stopped does not call its action.
    void PlayTimer(float remainingSeconds, float totalSeconds, Action onComplete = {});
    void StopTimer();
    void ResetView() override { StopTimer(); }
    bool IsRunning() const { return fillTween_.IsActive(); }

private:
    REFLECTED(HeaderTimerView)
    void ShowShare(float share, float totalSeconds);

    Ref<SceneObject> content;
    Ref<TimerRing> timerBg;
    Ref<Label> timerText;
    Color fullColor;
    Color emptyColor;
    Tween fillTween_;
};

}  // namespace dezaz::match
