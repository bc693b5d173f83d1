/*
 * Lists stickers for the pickers by joining the stored inventory of ids with the local sticker
 * assets. GetStickers takes the owned ids first and then fills up with the remaining stickers on
 * offer.
 */
#include "data/services/wallet/InventoryStickerContainer.h"

#include <algorithm>

#include "data/assets/resolution/AssetManagerService.h"
#include "data/assets/resolution/StickerAsset.h"
#include "data/store/DataFields.h"
#include "engine/base/Lists.h"

namespace dezaz::data {

std::shared_ptr<StickerAsset> InventoryStickerContainer::GetSticker(const std::string& uniqueId) const {
    return LocalAssets().GetAssetOfType<StickerAsset>(uniqueId);
}

InventoryStickerContainer::Stickers InventoryStickerContainer::GetStickers() const {
    Stickers stickers;
    // Marks the shared asset itself, not a copy, so the mark lasts until the next call sets it
    // again. Ids without an asset are dropped here.
    const auto offer = [&](const std::shared_ptr<StickerAsset>& sticker, bool isOwned) {
        if (!sticker || sticker->assetId.empty()) return;
        sticker->isOwned = isOwned;
        stickers.push_back(sticker);
    };

    const std::vector<std::string>& owned = GetStickerInventory();
    // Owned stickers skip the filter of GetAllStickerAssets, so an inactive or default one is
    // still listed for its owner.
    for (const std::string& id : owned) offer(GetSticker(id), true);

    Stickers all = GetAllStickerAssets();
    std::sort(all.begin(), all.end(), [](const auto& a, const auto& b) { return a->assetId < b->assetId; });
    for (const auto& sticker : all) {
        // Without this test an owned sticker would be listed twice and end up marked as not owned.
        if (!Contains(owned, sticker->assetId)) offer(sticker, false);
    }
    return stickers;
}

InventoryStickerContainer::Stickers InventoryStickerContainer::GetAllStickerAssets() const {
    Stickers all = LocalAssets().GetAllAssetsOfType<StickerAsset>();
    std::erase_if(all, [](const auto& sticker) { return !sticker->isActive || sticker->isDefaultAsset; });
    return all;
}

const std::vector<std::string>& InventoryStickerContainer::GetStickerInventory() const {
    return Field<StickerInventory>().value;
}

}  // namespace dezaz::data
