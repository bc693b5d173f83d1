#pragma once

#include <map>
#include <string>

#include "meta/seasonpass/model/SeasonPassSubscriptionTier.h"

namespace dezaz::meta::season {

// In toman. Unlike in the shop, the display price is what is charged, and the price what is struck through.
struct SeasonPassPlanPrice {
    bool IsFree() const;
    bool HasOriginalPrice() const;
    bool IsOnSale() const { return HasOriginalPrice() && displayPrice < price; }
    int DiscountPercentage() const;
    std::string PayableText() const;
    // Empty when it does not differ.
    std::string OriginalText() const;

    double price = 0;
    double displayPrice = 0;
};

// The shop package that sells a plan.
struct SeasonPassTicket {
    int packageId = 0;
    int packagePrice = 0;
    std::string name;
    std::string sku;
    std::string badgeName;
    std::string adjustEventId;
    SeasonPassPlanPrice planPrice;
};

struct SeasonPassPrices {
    // What one who owns that much pays for the wanted plan. Null when it is not for sale.
    const SeasonPassTicket* ResolveTicket(Plan wanted, Plan owned = Plan::Free) const;

    std::map<Plan, SeasonPassTicket> tickets;
    std::optional<SeasonPassTicket> upgrade;
};

}  // namespace dezaz::meta::season
