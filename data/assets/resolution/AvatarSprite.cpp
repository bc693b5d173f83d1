/*
 * Looks up an avatar's picture among the local assets; an empty id skips the lookup and takes the
 * default.
 */
#include "data/assets/resolution/AvatarSprite.h"

#include "data/assets/resolution/AssetManagerService.h"
#include "data/assets/resolution/Assets.h"

namespace dezaz::data {

Sprite AvatarSprite(const std::string& avatarId) {
    const auto asset = avatarId.empty() ? nullptr : LocalAssets().GetAssetOfType<AvatarAsset>(avatarId);
    return asset ? asset->sprite : Sprite::Find("avatars/Default");
}

}  // namespace dezaz::data
