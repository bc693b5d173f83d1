/*
 * Shows a step's remaining time on a popup and, at zero, runs the time-out and closes it unless an
 * answer came first.
 */
#include "classic/popups/CountdownPopup.h"

#include "classic/ui/PresenterUtilities.h"
#include "engine/async/Waits.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(CountdownPopup, Base(foundation::BasePopup), Optional(timer))

void CountdownPopup::StartCountdown(RemainTime getRemainTimer, float closeDelay) {
    StartRoutine(UpdateTimer(std::move(getRemainTimer), closeDelay));
}

Routine CountdownPopup::UpdateTimer(RemainTime getRemainTimer, float closeDelay) {
    // A step opens its popup first, and starts its countdown after that.
    co_await NextFrame();
    for (;;) {
        // A step that is already overdue, say at -2, counts as 0 and ends at once.
        const int remainTime = std::max(getRemainTimer(), 0);
        if (timer) timer->SetText(PresenterUtility::GetPersianTime(remainTime));
        if (remainTime == 0) break;
        co_await Seconds(0.25);
    }
    // After an earlier answer the routine ends here, without a time-out or a close.
    if (!TakeAnswer()) co_return;
    OnTimeout();
    Close({}, closeDelay);
}

}  // namespace dezaz::classic
