#pragma once

#include "engine/base/DateTime.h"
#include "engine/reflect/Enum.h"
#include "shop/offers/OfferItem.h"

namespace dezaz::shop::offers {

enum class StarterPackColorTheme { Purple, Green, Golden, Blue, Grey };
REFLECT_ENUM(StarterPackColorTheme, Purple, Green, Golden, Blue, Grey)

struct StarterPackPackage {
    // Fails for a record that lacks its badge, its configuration or its items.
    static StarterPackPackage Read(const JsonNode& record);

    TimeSpan TimeLeft() const;
    bool IsPackageAvailableForPurchase() const { return TimeLeft() > TimeSpan(); }
    bool IsOnOffer() const { return !alreadyPurchased && IsPackageAvailableForPurchase(); }
    // "coin" or "gem".
    int TotalOf(std::string_view currency) const;

    int id = 0;
    std::string name;
    std::string sku;
    std::string adjustEventId;
    std::vector<OfferItem> items;
    DateTime finishTime;
    // In toman: what is paid, and what it would be without the discount.
    int price = 0;
    int realPrice = 0;
    bool hasDiscount = false;
    int discountPercentage = 0;
    bool alreadyPurchased = false;
    std::string bannerText;
    // Of a pack that also earns something in another game.
    std::string interAppBannerUrl;
    std::string bannerLink;
    StarterPackColorTheme colorTheme = StarterPackColorTheme::Grey;
};

}  // namespace dezaz::shop::offers
