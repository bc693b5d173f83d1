#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

// The plain model of the single-page shop and of the video rewards.
namespace dezaz::shop::legacy {

enum class CurrencyType { Coin, Gem, Other, HardCurrency };

enum class ItemKind { Coin, Gem, Avatar, Sticker, Other };

ItemKind KindOfItemName(std::string_view itemName);
inline bool IsCurrency(ItemKind kind) {
    return kind == ItemKind::Coin || kind == ItemKind::Gem;
}
inline bool IsCosmetic(ItemKind kind) {
    return kind == ItemKind::Avatar || kind == ItemKind::Sticker;
}
// Whether the player has that avatar or sticker.
bool IsExistsInInventory(ItemKind kind, const std::string& imageId);

struct ShopItem {
    ItemKind Kind() const { return KindOfItemName(itemName); }

    float amount = 0;
    // The usual amount, before a bonus.
    float displayAmount = 0;
    std::string itemImage;
    std::string itemName;
    // What the package is paid with.
    CurrencyType currencyType = CurrencyType::Gem;
};

struct ShopPackage {
    ItemKind Kind() const { return items.empty() ? ItemKind::Other : items.front().Kind(); }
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
