#include "meta/matchentry/MatchEntryDiscountCountdownTimer.h"

#include "engine/async/Waits.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "meta/matchentry/MetaUtilitty.h"

namespace dezaz::meta {

REFLECT(MatchEntryDiscountCountdownTimer, remainingTimeLabel)

void MatchEntryDiscountCountdownTimer::StartCountdown(std::int64_t discountEndTimeUtc, Action onDiscountEnded) {
    StopCountdown();
    StartRoutine(CountDown(discountEndTimeUtc, std::move(onDiscountEnded)));
}

Routine MatchEntryDiscountCountdownTimer::CountDown(std::int64_t endTime, Action onEnded) {
    while (true) {
        const auto remaining = std::max<std::int64_t>(0, endTime - MetaUtilitty::GetTimeUtcBasedOnServer());
        remainingTimeLabel->SetText(ToPersianDigits(FormatRemainingTime(remaining)));
        if (remaining == 0) co_return Call(onEnded);
        co_await Seconds(1);
    }
}

std::string MatchEntryDiscountCountdownTimer::FormatRemainingTime(std::int64_t totalSeconds) {
    const auto padded = [](std::int64_t number) { return (number < 10 ? "0" : "") + ToText(number); };
    const auto seconds = totalSeconds % 60, minutes = totalSeconds / 60 % 60, hours = totalSeconds / 3600;
    if (hours < 24) return Format("{} : {} : {}", padded(seconds), padded(minutes), padded(hours));
    return Format("{} : {} : {} : {}", seconds, padded(minutes), padded(hours % 24), padded(hours / 24));
}

}  // namespace dezaz::meta
