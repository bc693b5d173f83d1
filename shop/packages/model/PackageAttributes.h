#pragma once

#include <vector>

#include "shop/packages/model/ShopPackageItem.h"
#include "shop/packages/model/VisualConfigsAttribute.h"

namespace dezaz::shop::packages {

struct ShopPackageIdAttribute {
    int id = 0;
};

// Only of what is bought with money.
struct ShopPackageSkuAttribute {
    std::string sku;
};

struct ShopPackageNameAttribute {
    std::string name;
};

// The listed cost. Beside a discounted one it is shown struck through.
struct ShopPackagePurchaseButtonAttribute {
    Cost cost;
};

struct ShopPackageDiscountedCostAttribute {
    Cost cost;
};

struct ShopPackageItemsAttribute {
    std::vector<ShopPackageItem> items;
};

// The same goods at their amounts before the bonus. They are shown, never granted.
struct ShopPackageWithBonusItemsAttribute {
    std::vector<ShopPackageItem> items;
};

struct ShopPackageBadgeAttribute {
    std::string badgeIdentifier;
    std::string badgeText;
    std::string badgeImageUrl;
};

// The player has not seen the package yet.
struct ShopPackageNotificationAttribute {
    std::string notificationIdentifier;
};

struct ShopPackageSupporterAttribute {
    std::string supporterType;
};

struct ShopPackageInfoAttribute {
    std::string packageInfoHeader;
    std::string packageInfoDescription;
};

struct GiftibiltyShopPackageAttribute {
    bool isGiftable = false;
};

struct OfferTimeWindowAttribute {
    DateTime startTime;
    DateTime endTime;
};

struct NextOfferStartTimeAttribute {
    DateTime nextOfferStartTime;
};

struct OfferTurnAttribute {
    int currentTurn = 0;
    int totalTurn = 0;
};

// Whether the time to the next turn, and the number of a finished turn, may be told.
struct TimerVisibilityAttribute {
    bool isVisible = true;
};
struct IterationVisibilityAttribute {
    bool isVisible = true;
};

struct PlayerPurchasesAttribute {
    // Below 0 there is no limit.
    int totalPurchaseLimitCount = 0;
    // The purchases that this player has left.
    int playerPurchasedLimitCount = 0;
};

// The stock of this turn. An offer without it never sells out.
struct RemainingOfferCountAttribute {
    int remainingCount = 0;
};

}  // namespace dezaz::shop::packages
