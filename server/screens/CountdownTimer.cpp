/*
 * Counts down in a routine that wakes each frame, subtracts the frame's time and reports when the
 * rounded-up number of seconds changes. Starting stores the duration and callbacks, then launches
 * the routine that reads them, so they must be set first. A reset only refills the remaining time,
 * which the running routine picks up on its next frame.
 */
#include "server/screens/CountdownTimer.h"

#include <cmath>

#include "engine/async/Waits.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"

namespace dezaz::server {

void CountdownTimer::StartCountdown(float duration, Callback<int> onTickCallback, Action onCompleteCallback) {
    StopCountdown();
    remainingTime = totalTime = duration;
    onTick = std::move(onTickCallback);
    onComplete = std::move(onCompleteCallback);
    routine_ = StartRoutine(Count());
}

void CountdownTimer::StartCountdownThroughZero(float duration, Callback<int> onTickCallback,
                                               Action onCompleteCallback) {
    // Runs one second longer and shows one less. A duration of 60 counts from 61, so the player
    // sees 60 down to 0; the last report, 0, is dropped and completion follows. A duration of 59.5
    // is cut to 59 and shows 59 first.
    const auto oneLower = [onTickCallback](int seconds) {
        if (seconds > 0) Call(onTickCallback, seconds - 1);
    };
    StartCountdown(std::trunc(duration) + 1, oneLower, std::move(onCompleteCallback));
}

void CountdownTimer::ResetCountdown() {
    // A finished or stopped countdown is not revived; that takes a new start.
    if (IsRunning()) remainingTime = totalTime;
}

// Rounding up keeps a number for its whole second: 1.7 left still counts as 2, and 1 is reported
// once 1.0 is reached. A long frame can skip numbers, since only the latest is reported. A
// duration of 0 reports 0 and completes without waiting.
Routine CountdownTimer::Count() {
    const auto wholeSeconds = [this] { return static_cast<int>(std::ceil(GetRemainingTime())); };
    int reported = wholeSeconds();
    Call(onTick, reported);
    while (remainingTime > 0) {
        co_await NextFrame();
        remainingTime -= Time::Delta();
        if (wholeSeconds() == reported) continue;
        reported = wholeSeconds();
        Call(onTick, reported);
    }
    // Stopping comes before the callback, since a countdown started by the callback would
    // otherwise be stopped here.
    StopCountdown();
    Call(onComplete);
}

std::string ResendWaitText(int seconds) {
    return PersianNumber(seconds) + " ثانیه تا ارسال دوباره کد.";
}

}  // namespace dezaz::server
