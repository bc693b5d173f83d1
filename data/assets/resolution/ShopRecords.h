#pragma once

#include "data/assets/resolution/AssetLoader.h"

// The local loader's view of the shop's sticker, avatar and hand records. Only the exact kind that is asked for
// decides which records are tried: a SpriteAsset is looked for among the still stickers, not among the avatars.
namespace dezaz::data {

// Null when there is no such record.
std::shared_ptr<BaseAsset> TryResolveFromShopSo(const std::string& id, const AssetKind& kind);
void AppendShopSos(std::vector<std::shared_ptr<BaseAsset>>& assets, const AssetKind& kind);

}  // namespace dezaz::data
