#pragma once

#include "engine/base/DateTime.h"
#include "shop/offers/OfferItem.h"

namespace dezaz::shop::offers {

struct SpecialOfferData {
    static SpecialOfferData Read(const JsonNode& record);

    // Of several items of that currency the last counts.
    int AmountOf(std::string_view currency) const;
    // One row for each kind that the offer has: coins, gems, avatars, stickers, decorative items, table items.
    std::vector<std::vector<OfferItem>> Rows() const;

    int packageId = 0;
    // In toman: what is paid, and what it is said to be worth.
    int discountedValue = 0;
    int realValue = 0;
    std::string sku;
    std::string packageType;
    std::string adjustEventId;
    DateTime expireAt;
    // Of the campaign: the popup opens by itself once for each.
    std::string offerId;
    std::string backgroundUrl;
    std::string presenterUrl;
    std::string popupTitleUrl;
    std::string popupTitleBgUrl;
    std::string popupAvatarBannerUrl;
    bool isAvatarActive = true;
    std::string iconTitle;
    std::string popupDiscription;
    std::vector<OfferItem> items;
};

}  // namespace dezaz::shop::offers
