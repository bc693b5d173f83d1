#pragma once

#include "classic/ui/TimedStep.h"
#include "data/services/widgets/BasePresenter.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class Label;
class TimerRing;
}  // namespace dezaz

namespace dezaz::classic {

// Where a step's countdown shows.
struct TimerTypePresenter {
    TimerTypePresenter(TimerType timerType, bool isMyTimer);

    bool showInHud = false;
    bool showOnPlayer = false;
};

// Runs the timed waits of a match screen. The countdown and the host's timer keep real time; the two plain waits
// follow the game's.
class Timer final : public data::BasePresenter {
public:
    // Ends an earlier countdown silently. doneAction gets false when the time runs out, true when it is stopped.
    void StartGeneralTimer(float time, float spentTime, bool showInHud, Callback<bool> doneAction);
    void StopGeneralTimer(bool invokeDoneAction);
    bool IsTimerActive() const { return isTimerActive; }
    // Both are 0 while no countdown runs.
    int GetRemainTime() const { return static_cast<int>(RemainSeconds()); }
    float RemainSeconds() const;

    // Counts as active until it is stopped, also after it has fired.
    void StartHostTimer(float time, Action doneActions);
    void StopHostTimer();
    bool IsHostTimerActive() const { return isHostTimerActive_; }

    void StartFixedTimer(float time, Action doneAction) { fixedTimer = RunAfter(time, std::move(doneAction)); }
    void StopFixedTimer() { fixedTimer.Stop(); }
    void StartRetryTimer(float time, Action doneAction) { retryTimer = RunAfter(time, std::move(doneAction)); }
    void StopRetryTimer() { retryTimer.Stop(); }

private:
    REFLECTED(Timer)

    void LateUpdate() override;
    Routine CountDown(float seconds);
    static Routine WaitAsHost(float seconds, Action doneActions);
    void StopHUDTimerPresenter();
    void UpdateTimerPresenter();
    void FadeToColor(int index);

    // Holds the ring and the label.
    Ref<SceneObject> display;
    Ref<TimerRing> timePresenter;
    Ref<Label> text;

    bool isTimerActive = false;
    bool showInHud = false;
    bool isHostTimerActive_ = false;
    float allTime = 0;
    double finishTime = 0;
    Callback<bool> generalTimerFinished;
    RoutineHandle timerCoroutine, hostTimerCoroutine, retryTimer, fixedTimer;
    Tween tween;
};

}  // namespace dezaz::classic
