/*
 * Drives a countdown label towards the end of a discount and words the remaining time in Persian
 * digits.
 */
#include "meta/matchentry/MatchEntryDiscountCountdownTimer.h"

#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta {

REFLECT(MatchEntryDiscountCountdownTimer, remainingTimeLabel)

void MatchEntryDiscountCountdownTimer::StartCountdown(std::int64_t discountEndTimeUtc, Action onDiscountEnded) {
    // The formatter is set before counting starts, so the first text shown already has this form.
    remainingTimeLabel->formatter = [](std::int64_t seconds) { return ToPersianDigits(FormatRemainingTime(seconds)); };
    remainingTimeLabel->CountTo(DateTime::FromUnixSeconds(discountEndTimeUtc), std::move(onDiscountEnded));
}

void MatchEntryDiscountCountdownTimer::StopCountdown() {
    // Disabling also comes here, possibly with no label assigned.
    if (remainingTimeLabel) remainingTimeLabel->Stop();
}

std::string MatchEntryDiscountCountdownTimer::FormatRemainingTime(std::int64_t totalSeconds) {
    const auto seconds = totalSeconds % 60, minutes = totalSeconds / 60 % 60, hours = totalSeconds / 3600;
    if (hours < 24) return Format("{} : {} : {}", Padded(seconds), Padded(minutes), Padded(hours));
    // Days appear from 24 hours on: 93784 seconds split into 4 seconds, 3 minutes, 2 hours and 1
    // day.
    return Format("{} : {} : {} : {}", seconds, Padded(minutes), Padded(hours % 24), Padded(hours / 24));
}

}  // namespace dezaz::meta
