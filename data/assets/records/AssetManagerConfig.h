#pragma once

#include "foundation/app/LayerManagerConfig.h"

namespace dezaz::data {

// The asset service's entry in the core layer. The fields are notes for the authors: records are found wherever
// they lie.
struct AssetManagerConfig final : foundation::BaseFeatureConfig {
    bool cardAssetManagerIsUsed = false;
    std::string cardAssetsDir;
    bool avatarAssetManagerIsUsed = false;
    std::string avatarAssetsDir;
    bool ShopitemAssetManagerIsUsed = false;
    std::string ShopItemAssetsDir;
    bool StickerAssetManagerIsUsed = false;
    std::string StickerAssetsDir;
    bool PhotoAssetManagerIsUsed = false;
    std::string PhotoAssetsDir;
    bool GroupAvatarAssetManagerIsUsed = false;
    std::string GroupAvatarAssetsDir;
    bool GroupGiftAssetManagerIsUsed = false;
    std::string GroupGiftAssetsDir;
    bool GroupBannerAssetManagerIsUsed = false;
    std::string GroupBannerAssetDir;
    bool GroupAvatarFrameAssetManagerIsUsed = false;
    std::string GroupAvatarFrameAssetDir;
};

}  // namespace dezaz::data
