/*
 * Finds the discount slot that is running by the server's clock, and works out the price it leads
 * to.
 */
#include "meta/matchentry/MatchEntryDiscountCalculator.h"

#include <algorithm>
#include <cmath>

#include "meta/matchentry/MatchTypeList.h"
#include "meta/matchentry/MetaUtilitty.h"

namespace dezaz::meta {

bool MatchTypeDiscountData::IsActive() const {
    return DiscountPercent >= 1 && MetaUtilitty::GetTimeUtcBasedOnServer() < DiscountEndTimeUtc;
}

MatchTypeDiscountData MatchEntryDiscountCalculator::ResolveActiveDiscount(DiscountWindowDto window) {
    const std::int64_t now = MetaUtilitty::GetTimeUtcBasedOnServer();
    std::int64_t end = window.StartTimeTimestamp;
    if (now < end || end < 0) return {};
    // The window is a copy, so sorting leaves the caller's order alone.
    std::ranges::sort(window.Slots, {}, &DiscountSlotDto::Index);
    for (const DiscountSlotDto& slot : window.Slots) {
        // Slots follow each other without gaps. With a start of 1000 and slots of 60 and 30
        // seconds, the time 1070 is past 1060 but before 1090, so the second slot is returned with
        // 1090 as its end.
        end += slot.DurationSeconds;
        if (now < end) return {slot.DiscountPercent, end};
    }
    return {};
}

// Percentages outside 0 to 100 are clamped, so a price never grows or turns negative through them.
// Half off 25 is 12.5 and becomes 12; half off 27 is 13.5 and becomes 14.
int MatchEntryDiscountCalculator::CalculateDiscountedPrice(int originalPrice, int discountPercent) {
    return static_cast<int>(std::nearbyint((100 - std::clamp(discountPercent, 0, 100)) * double(originalPrice) / 100));
}

}  // namespace dezaz::meta
