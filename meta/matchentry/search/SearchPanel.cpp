/*
 * Runs the waiting display with coroutines that live until End: one changes the tip, one moves the
 * magnifier and one fills the remaining seats. The seat count stored by ShowFound links them to
 * the callers, since FillSeats reads it afresh before every step. Begin has to come first, because
 * it clears the seats and starts the endless loops.
 */
#include "meta/matchentry/search/SearchPanel.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/async/Waits.h"
#include "engine/base/Random.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "meta/matchentry/search/FoundPlayerIndicatorIcon.h"
#include "meta/matchentry/search/TipBarConfig.h"

namespace dezaz::meta {

REFLECT(SearchPanel, tipBarConfig, tipText, timerText, magnifier, foundPlayerIndicators)

void SearchPanel::Begin() {
    // Without this, a second Begin would leave two tip loops running, and an unfinished FillSeats
    // would go on filling the emptied seats.
    End();
    ShowFound(0);
    StartRoutine(ShowTips());
    StartRoutine(Sweep());
}

void SearchPanel::ShowSeconds(int seconds) {
    // Exactly 60 still reads as seconds; 61 becomes 1 minute and 1 second.
    const std::string text =
        seconds <= 60 ? Format("{} ثانیه", seconds) : Format("{} دقیقه و {} ثانیه", seconds / 60, seconds % 60);
    timerText->SetText(ToPersianDigits(text));
}

void SearchPanel::ShowFound(int count) {
    activatedPlayerFoundIndicatorIconsCount = std::clamp(count, 0, SeatCount());
    for (int seat = 0; seat < SeatCount(); ++seat) {
        FoundPlayerIndicatorIcon& icon = *foundPlayerIndicators[seat];
        seat < count ? icon.SetActiveIconActive() : icon.SetDeactiveIconActive();
    }
}

void SearchPanel::CompleteTheRemainingFoundPlayersIndicator() {
    StartRoutine(FillSeats());
}

Routine SearchPanel::FillSeats() {
    while (FoundCount() < SeatCount()) {
        ShowFound(FoundCount() + 1);
        co_await Seconds(0.25f + Random::Range(0.0f, 0.2f));
    }
}

Routine SearchPanel::ShowTips() {
    while (true) {
        tipText->SetText(tipBarConfig->GetATipAndCacheTheFactThatItsShown());
        co_await Seconds(10);
    }
}

Routine SearchPanel::Sweep() {
    constexpr float radius = 34, turnsPerSecond = 0.4f;
    while (true) {
        // Taken from the clock, not summed per frame, so a turn lasts 2.5 seconds at any frame
        // rate.
        const double angle = Time::RealNow() * turnsPerSecond * 2 * std::numbers::pi;
        magnifier->GetTransform().SetAnchoredPosition(Vec2(std::cos(angle), std::sin(angle)) * radius);
        co_await NextFrame();
    }
}

}  // namespace dezaz::meta
