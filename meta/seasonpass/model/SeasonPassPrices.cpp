/*
 * Turns a plan's two prices into texts and a discount, and finds the ticket that sells a plan.
 */
#include "meta/seasonpass/model/SeasonPassPrices.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Strings.h"

namespace dezaz::meta::season {
namespace {

constexpr double priceEpsilon = 0.001;

std::string FormatPrice(double price) {
    // Fractions are cut off, and the upper bound keeps the number within 64 bits.
    return PersianNumber(static_cast<std::int64_t>(std::clamp(price, 0.0, 1e15))) + " تومان";
}

}  // namespace

bool SeasonPassPlanPrice::IsFree() const {
    return displayPrice < priceEpsilon;
}

bool SeasonPassPlanPrice::HasOriginalPrice() const {
    return price > 0 && std::abs(displayPrice - price) > priceEpsilon;
}

int SeasonPassPlanPrice::DiscountPercentage() const {
    // A price of 200 displayed as 150 gives 25. IsOnSale implies a price above zero, so the
    // division is valid.
    return IsOnSale() ? static_cast<int>(std::nearbyint((1 - std::max(displayPrice, 0.0) / price) * 100)) : 0;
}

std::string SeasonPassPlanPrice::PayableText() const {
    return IsFree() ? "رایگان" : FormatPrice(displayPrice);
}

std::string SeasonPassPlanPrice::OriginalText() const {
    return HasOriginalPrice() ? FormatPrice(price) : "";
}

const SeasonPassTicket* SeasonPassPrices::ResolveTicket(Plan wanted, Plan owned) const {
    // The upgrade goes before the plan's own ticket, but not for an owner of the free plan.
    if (upgrade && SeasonPassSubscriptionCatalog::IsUpgradeFrom(owned, wanted)) return &*upgrade;
    const auto found = tickets.find(wanted);
    return found == tickets.end() ? nullptr : &found->second;
}

}  // namespace dezaz::meta::season
