#pragma once

#include <optional>
#include <string>

#include "engine/reflect/Enum.h"

namespace dezaz::shop::payment {

// Chooses the backend's path for the purchase. A gift goes to the player in the field GiftedPlayerVelkorId.
enum class ShopPackageType {
    Currency,
    Daily,
    LimitedOffer,
    StarterOffer,
    CurrencyGift,
    DailyGift,
    LimitedOfferGift,
    StarterOfferGift,
};
REFLECT_ENUM(ShopPackageType, Currency, Daily, LimitedOffer, StarterOffer, CurrencyGift, DailyGift, LimitedOfferGift,
             StarterOfferGift)

bool IsGift(ShopPackageType type);
// The type that the package would have if its buyer kept it.
ShopPackageType WithoutGift(ShopPackageType type);
ShopPackageType AsGift(ShopPackageType type);

// A store keeps this text with a purchase and hands it back, perhaps to a later run.
std::string ToDeveloperPayload(ShopPackageType type);
std::optional<ShopPackageType> FromDeveloperPayload(std::string_view payload);

enum class CostKind { InGameCurrency, RealCash, Free, WatchAd };
REFLECT_ENUM(CostKind, InGameCurrency, RealCash, Free, WatchAd)

struct Cost {
    CostKind kind = CostKind::Free;
    // Coins or gems (the backend knows which), toman, or videos.
    int amount = 0;
};

// A package as payment sees it.
struct ShopPackageModel {
    int id = 0;
    Cost cost;
    ShopPackageType type = ShopPackageType::Currency;
    // Empty unless a store sells it.
    std::string sku;
};

}  // namespace dezaz::shop::payment
