/*
 * Turns seconds and item amounts into texts with Persian digits for the shop.
 */
#include "shop/packages/views/ShopTexts.h"

#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Strings.h"
#include "shop/feature/texts/TextProvider.h"

namespace dezaz::shop::packages {
namespace {

constexpr std::int64_t secondsOfADay = 24 * 60 * 60;

// The first word found in the identifier picks the text, whatever the case: "Gem_Pack" gives
// "gem_item_amount_text". With none of the words the unit stays empty.
std::string UnitText(const std::string& identifier) {
    for (const char* word : {"gem", "coin", "coupon"}) {
        if (Contains(ToLower(identifier), word)) return TextOf(Format("{}_item_amount_text", word));
    }
    return {};
}

}  // namespace

std::string ClockWithDays(std::int64_t seconds) {
    // For 93784 seconds the day part is 1, and the 7384 left over make 02:03:04. Days are not
    // capped.
    return ToPersianDigits(Padded(seconds / secondsOfADay) + ":") + ClockWithoutDays(seconds);
}

std::string ClockWithoutDays(std::int64_t seconds) {
    return data::TimeLeftText(seconds % secondsOfADay, data::TimeLeftFormat::HoursClock);
}

std::string AmountWithUnit(const ShopPackageItem& item) {
    return Format("{} {}", ToPersianDigits(item.amount), UnitText(item.identifier));
}

}  // namespace dezaz::shop::packages
