/*
 * Finds the local sprite for a group's avatar, frame, banner or gift by building an asset id from
 * the kind and a number.
 */
#include "social/groups/api/GroupPictures.h"

#include "data/assets/resolution/AssetLoader.h"
#include "data/assets/resolution/AssetManagerService.h"
#include "engine/graphics/Image.h"

namespace dezaz::social {

namespace {

// An asset that is not found gives an empty sprite.
template <class Asset>
Sprite SpriteOf(const std::string& id) {
    const auto asset = data::LocalAssets().GetAssetOfType<Asset>(id);
    return asset ? asset->sprite : Sprite();
}

}  // namespace

// The number is appended as text, so an Avatar with "3" looks up "group_avatar_3".
Sprite GroupPicture(GroupPictureKind kind, const std::string& number) {
    switch (kind) {
        case GroupPictureKind::Avatar: return SpriteOf<data::GroupAvatarAsset>("group_avatar_" + number);
        case GroupPictureKind::Frame: return SpriteOf<data::GroupAvatarFrameAsset>("group_frame_" + number);
        case GroupPictureKind::Banner: return SpriteOf<data::GroupBannerAsset>("group_banner_" + number);
        case GroupPictureKind::Gift: return SpriteOf<data::GroupGiftAsset>("group_gift_" + number);
    }
    // Reached only by a value outside the listed kinds.
    return {};
}

// An empty sprite also disables the image, and a later call with a picture enables it again.
void ShowGroupPicture(Image& image, GroupPictureKind kind, const std::string& number) {
    const Sprite picture = GroupPicture(kind, number);
    image.SetSprite(picture);
    image.SetEnabled(static_cast<bool>(picture));
}

}  // namespace dezaz::social
