#pragma once

#include <optional>
#include <string>
#include <variant>

#include "engine/base/DateTime.h"
#include "engine/base/Math.h"

namespace dezaz::shop::packages {

enum class ItemKind { VirtualCurrency, RealCurrency, CouponCurrency, Avatar, Sticker, DecorativeChair, TableItem };

enum class PresentationType { Image, Animation };

// How an item's frame looks; what is empty stays as the template has it.
struct ItemFrameLook {
    std::string frameUrl;
    std::string amountBackgroundUrl;
    std::optional<Color> amountOutlineColor;
};

// So much of a currency, or one cosmetic asset.
struct ShopPackageItem {
    bool IsCurrency() const { return kind <= ItemKind::CouponCurrency; }

    ItemKind kind = ItemKind::VirtualCurrency;
    std::string identifier;
    int amount = 0;
    // The key of its built-in picture or animation, and the address of its served picture.
    std::string slug;
    std::string url;
    std::optional<TimeSpan> loanDuration;
    std::optional<PresentationType> presentationType;
    ItemFrameLook frame;
};

struct FreeCost {};

struct NormalCost {
    ShopPackageItem currency;
};

struct WatchAdCost {
    // The videos that the player may still watch; with none left, the next comes at that time.
    int amount = 0;
    DateTime nextAdTime;
};

using Cost = std::variant<FreeCost, NormalCost, WatchAdCost>;

// 0 for what is free or paid with a video.
inline int PriceOf(const Cost& cost) {
    const auto* normal = std::get_if<NormalCost>(&cost);
    return normal ? normal->currency.amount : 0;
}

}  // namespace dezaz::shop::packages
