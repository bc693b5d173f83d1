/*
 * Turns the avatars of a wallet into assets, and adds single assets to the container unless their
 * id is held.
 */
#include "data/services/wallet/InventoryAssets.h"

#include "data/services/presets/WalletDto.h"
#include "engine/base/Lists.h"

namespace dezaz::data {

std::vector<AssetImplementation> AssetAdapter::Convert(const UserWalletDto& owned) {
    std::vector<AssetImplementation> assets;
    for (const WalletItem& avatar : owned.asset.avatar) {
        const auto type = static_cast<AssetType>(avatar.currency.type);
        // The backend's number is cast as it is, so it may lie outside the enum: 1 to 5 are kept,
        // while 0, 6 or 9 become None.
        const bool isKnown = type >= AssetType::Avatar && type <= AssetType::NamePlate;
        assets.push_back(
            {avatar.currency.id, avatar.currency.name, avatar.currency.image.id, isKnown ? type : AssetType::None});
    }
    return assets;
}

void InventoryAssetContainer::AddAssetToInventory(AssetImplementation asset) {
    // InitializeAssets makes no such check; duplicates in its list stay.
    if (FindIf(assets_, [&](const AssetImplementation& held) { return held.id == asset.id; })) return;
    assets_.push_back(std::move(asset));
}

}  // namespace dezaz::data
