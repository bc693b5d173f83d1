/*
 * Writes the overlay's two texts, each switched on when it is first set. The timer text is
 * rewritten by a routine once a second.
 */
#include "match/scene/LoadingOverlayView.h"

#include <cmath>

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(LoadingOverlayView, Base(PopupView), messageText, timerMessageText)

void LoadingOverlayView::SetMessage(std::string message) {
    messageText->SetActive(true);
    messageText->SetText(std::move(message));
}

void LoadingOverlayView::SetTimerMessage(std::string message, float duration) {
    timerMessageText->SetActive(true);
    // Two countdowns running at once would write over each other in the same label.
    countdown_.Stop();
    // Rounded up, so 2.3 seconds start at 3.
    countdown_ = StartRoutine(CountDown(std::move(message), static_cast<int>(std::ceil(duration))));
}

Routine LoadingOverlayView::CountDown(std::string message, int seconds) {
    for (;; --seconds) {
        timerMessageText->SetText(Format("{0}\n{1} ثانیه", message, PersianNumber(seconds)));
        // Checked after the text is set, so 0 is still shown and then stays.
        if (seconds < 1) co_return;
        co_await Seconds(1);
    }
}

}  // namespace dezaz::match
