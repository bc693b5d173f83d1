#pragma once

#include <optional>
#include <variant>
#include <vector>

#include "data/services/wallet/Currencies.h"
#include "data/services/wallet/InventoryAssets.h"

namespace dezaz {
class JsonNode;
}  // namespace dezaz

namespace dezaz::meta::rewards {

enum class RewardType { Coin, Gem, Sticker, Searchable, Banner, Nickname, Discount, Supporter, Avatar, Coupon };

struct PackageItem {
    // From {"amount", "currency"}.
    explicit PackageItem(const JsonNode& node);

    // Neither for a privilege, nor for a type of currency that this build does not know.
    std::variant<std::monostate, data::CurrencyImplementation, data::AssetImplementation> PlayerResource;
    // The kind of what is no resource.
    RewardType itemType = RewardType::Coin;
    int Amount = 0;
};

// A package that the server holds for the player.
struct BasePackageType {
    int packageId = 0;
    bool isClaimed = false;
    std::string displayName;
    std::vector<PackageItem> items;
};

// Leaves out those that cannot be claimed.
std::vector<BasePackageType> ReadRewardPackages(const JsonNode& reply);

}  // namespace dezaz::meta::rewards
