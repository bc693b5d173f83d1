#pragma once

#include <memory>
#include <string>
#include <vector>

namespace dezaz::data {

struct StickerAsset;

// The stickers that pickers offer.
class InventoryStickerContainer {
public:
    using Stickers = std::vector<std::shared_ptr<StickerAsset>>;

    // Null when this build has no such sticker.
    std::shared_ptr<StickerAsset> GetSticker(const std::string& uniqueId) const;
    // Each marked as owned or not: first the owned ones in the order of the inventory, then the others by id.
    Stickers GetStickers() const;
    // Those that are on offer: active, and not one of the defaults.
    Stickers GetAllStickerAssets() const;
    const std::vector<std::string>& GetStickerInventory() const;
};

}  // namespace dezaz::data
