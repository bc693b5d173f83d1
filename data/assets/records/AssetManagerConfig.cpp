/*
 * Makes the settings of AssetManagerConfig, with those of its base, known to reflection.
 */
#include "data/assets/records/AssetManagerConfig.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::data {

// A new field must be listed here too, spelled exactly as in the struct, whose names vary in their
// capitals.
REFLECT(AssetManagerConfig, Base(foundation::BaseFeatureConfig), cardAssetManagerIsUsed, cardAssetsDir,
        avatarAssetManagerIsUsed, avatarAssetsDir, ShopitemAssetManagerIsUsed, ShopItemAssetsDir,
        StickerAssetManagerIsUsed, StickerAssetsDir, PhotoAssetManagerIsUsed, PhotoAssetsDir,
        GroupAvatarAssetManagerIsUsed, GroupAvatarAssetsDir, GroupGiftAssetManagerIsUsed, GroupGiftAssetsDir,
        GroupBannerAssetManagerIsUsed, GroupBannerAssetDir, GroupAvatarFrameAssetManagerIsUsed,
        GroupAvatarFrameAssetDir)

}  // namespace dezaz::data
