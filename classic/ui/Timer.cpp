/*
 * Runs one countdown and one host wait, both in real time. StartGeneralTimer replaces an earlier
 * countdown, starts the CountDown routine and, if the HUD shows it, the ring and its chain of
 * colour fades, which LateUpdate keeps supplied with the time left. A countdown ends through
 * CountDown or StopGeneralTimer, and both take the callback out of generalTimerFinished before
 * they call it, so it runs once at most. The host timer shares none of this state.
 */
#include "classic/ui/Timer.h"

#include <cmath>

#include "classic/ui/PresenterUtilities.h"
#include "engine/base/Log.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/TimerRing.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(Timer, Base(Component), display, timePresenter, text)

TimerTypePresenter::TimerTypePresenter(TimerType timerType, bool isMyTimer)
    : showInHud(timerType == TimerType::Both ? isMyTimer : timerType != TimerType::OnPlayer),
      showOnPlayer(timerType == TimerType::Both || timerType == TimerType::OnPlayer) {}

void Timer::StartGeneralTimer(float time, float spentTime, bool isShownInHud, Callback<bool> doneAction) {
    // Has to come before the fields are set, because it clears isTimerActive and hides the
    // display.
    StopGeneralTimer(/*invokeDoneAction=*/false);
    allTime = time;
    // With time 30 and spentTime 10 the end lies 20 seconds ahead and the ring starts at 20 / 30,
    // about 0.67, which is already yellow.
    finishTime = Time::RealNow() + time - spentTime;
    generalTimerFinished = std::move(doneAction);
    showInHud = isShownInHud;
    isTimerActive = true;
    timerCoroutine = StartRoutine(CountDown(time - spentTime));
    if (!showInHud) return;
    display->SetActive(true);
    // The fill is written first because the starting colour is read back from it.
    UpdateTimerPresenter();
    const int index = PresenterUtility::GetColor(timePresenter->FillAmount());
    timePresenter->SetColor(PresenterUtility::colorSequence[index]);
    FadeToColor(index + 1);
}

void Timer::StopGeneralTimer(bool invokeDoneAction) {
    timerCoroutine.Stop();
    StopHUDTimerPresenter();
    // Emptied before the call, so that a callback which starts the next countdown doesn't lose the
    // new one's callback.
    const Callback<bool> doneAction = std::exchange(generalTimerFinished, {});
    if (invokeDoneAction) Call(doneAction, true);
}

float Timer::RemainSeconds() const {
    return isTimerActive ? static_cast<float>(std::max(0.0, finishTime - Time::RealNow())) : 0;
}

void Timer::StartHostTimer(float time, Action doneActions) {
    StopHostTimer();
    isHostTimerActive_ = true;
    hostTimerCoroutine = StartRoutine(WaitAsHost(time, std::move(doneActions)));
}

void Timer::StopHostTimer() {
    hostTimerCoroutine.Stop();
    isHostTimerActive_ = false;
}

void Timer::LateUpdate() {
    if (isTimerActive && showInHud) UpdateTimerPresenter();
}

Routine Timer::CountDown(float seconds) {
    co_await RealSeconds(seconds);
    // Cleared before the callback runs; afterwards it would hide a countdown that the callback has
    // just started.
    StopHUDTimerPresenter();
    Call(std::exchange(generalTimerFinished, {}), false);
}

Routine Timer::WaitAsHost(float seconds, Action doneActions) {
    co_await RealSeconds(seconds);
    Log::Info("HOST TIMER FINISHED");
    Call(doneActions);
}

void Timer::StopHUDTimerPresenter() {
    isTimerActive = false;
    tween.Kill();
    display->SetActive(false);
}

void Timer::UpdateTimerPresenter() {
    const float remainTime = RemainSeconds();
    // Rounded up, so 0.2 seconds still read as 1, where GetRemainTime already gives 0.
    text->SetText(PresenterUtility::ConvertToPersianNumber(static_cast<int>(std::ceil(remainTime))));
    timePresenter->SetFillAmount(allTime > 0 ? remainTime / allTime : 0);
}

// Each change takes three tenths of what is left, so the last colour is reached well before the end.
void Timer::FadeToColor(int index) {
    // From a full 30 seconds the fades take 9, 6.3 and about 4.4 seconds, so red is reached with
    // some 10 seconds left. The chain ends there, or earlier once less than a second remains.
    if (index >= std::ssize(PresenterUtility::colorSequence) || RemainSeconds() < 1) return;
    tween = Tweens::Tint(*timePresenter, PresenterUtility::colorSequence[index], RemainSeconds() * 0.3f)
                .InRealTime()
                .OnComplete(Bind(this, [this, index] { FadeToColor(index + 1); }));
}

}  // namespace dezaz::classic
