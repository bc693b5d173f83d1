#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

// The plain model of the single-page shop and of the video rewards.
namespace dezaz::shop::legacy {

enum class CurrencyType { Coin, Gem, Other, HardCurrency };

struct ShopItem {
    float amount = 0;
    // The usual amount, before a bonus.
    float displayAmount = 0;
    std::string itemImage;
    std::string itemName;
    // What the package is paid with.
    CurrencyType currencyType = CurrencyType::Gem;
};

struct ShopPackage {
    bool IsPackageDiscounted() const {
        return std::ranges::any_of(items, [](const ShopItem& item) { return item.amount > item.displayAmount; });
    }

    int id = 0;
    std::string priority;
    std::string badgeName;
    int price = 0;
    std::string imageId;
    std::string sku;
    std::vector<ShopItem> items;
    std::string packageType;
    std::string adjustEventId;
    std::string packageName;
    std::string support_type;
    // Of a limited offer: how many are left, and its window in Unix seconds.
    int count = -1;
    std::int64_t offerStartTime = 0;
    std::int64_t offerEndTime = 0;
};

// What a watched video earns.
struct AdPackage {
    int Id = 0;
    std::string Name;
    // "Coin" or "Gem".
    std::string PackageType;
    std::string Priority;
    float Weight = 0;
    std::string ImageId;
    ShopItem Item;
};

}  // namespace dezaz::shop::legacy
