/*
 * Runs a countdown whose ring, colour and number all follow one tween of the share of time left.
 */
#include "match/board/header/HeaderTimerView.h"

#include <cmath>

#include "engine/base/Strings.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/TimerRing.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {

REFLECT(HeaderTimerView, content, timerBg, timerText, fullColor, emptyColor)

void HeaderTimerView::PlayTimer(float remainingSeconds, float totalSeconds, Action onComplete) {
    StopTimer();
    // With 15 of 60 seconds left the share is 0.25. A total of zero gives 0 and avoids the
    // division.
    const float share = totalSeconds > 0 ? Clamp01(remainingSeconds / totalSeconds) : 0;
    ShowShare(share, totalSeconds);
    if (remainingSeconds <= 0) return;
    content->SetActive(true);
    fillTween_ =
        Tweens::FromTo(this, share, 0.f, remainingSeconds, [=, this](float now) { ShowShare(now, totalSeconds); })
            .SetEase(Ease::Linear)
            .InRealTime()
            .OnComplete([this, onComplete] {
                // Hidden before the action is called, so that an action which starts the next
                // countdown does not have it hidden again.
                content->SetActive(false);
                Call(onComplete);
            });
}

void HeaderTimerView::StopTimer() {
    fillTween_.Kill();
    content->SetActive(false);
}

// The number is rounded up: a share of 0.26 of 10 seconds shows 3, and 0 appears only when the
// time is up.
void HeaderTimerView::ShowShare(float share, float totalSeconds) {
    timerBg->SetFillAmount(share);
    timerBg->SetColor(Lerp(emptyColor, fullColor, share));
    // The unit stands below the number, in a label of its own.
    timerText->SetText(PersianNumber(std::ceil(share * totalSeconds)));
}

}  // namespace dezaz::match
