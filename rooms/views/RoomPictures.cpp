/*
 * Looks an avatar up among the local assets and falls back to the default sprite.
 */
#include "rooms/views/RoomPictures.h"

#include "data/assets/resolution/AssetManagerService.h"
#include "data/assets/resolution/Assets.h"

namespace dezaz::rooms {

Sprite AvatarSprite(const std::string& avatarId) {
    // An empty id skips the lookup and ends in the same fallback.
    const auto asset = avatarId.empty() ? nullptr : data::LocalAssets().GetAssetOfType<data::AvatarAsset>(avatarId);
    return asset ? asset->sprite : Sprite::Find("avatars/Default");
}

}  // namespace dezaz::rooms
