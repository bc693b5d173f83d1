#pragma once

#include <string>

#include "data/services/wallet/InventoryAssets.h"

namespace dezaz::data {

enum class RewardItemType { CoinReward, GemReward, AvatarReward, FrameReward, PlaqueReward, CouponReward };

// One thing in a package of the daily reward or the starter pack.
struct RewardItem {
    bool IsCurrency() const {
        return assetType == AssetType::None &&
               (type == RewardItemType::CoinReward || type == RewardItemType::GemReward);
    }

    RewardItemType type = RewardItemType::CoinReward;
    int id = 0;
    std::string name;
    int amount = 1;
    // A coupon's number, the id of an avatar or a sticker, or the address of any other asset's picture.
    std::string imageId;
    // Anything but None makes it an asset, whatever its type.
    AssetType assetType = AssetType::None;
};

}  // namespace dezaz::data
