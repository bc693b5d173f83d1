/*
 * Declares the stored record classes to reflection and fills in their ids. The bases named here
 * are part of the mapping: the mapper climbs them to find a converter for a record.
 */
#include "data/assets/records/DynamicAssets.h"

#include "engine/base/Random.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data::records {

REFLECT(DynamicAsset, Required(uniqueID))
REFLECT(NullAsset, Base(DynamicAsset))
REFLECT(PhotoAsset, Base(DynamicAsset), sprite)
REFLECT(AvatarAsset, Base(PhotoAsset), activeForGame, fullbody, startingAnimation, gender, spineMaterial,
        isDefaultAsset)
REFLECT(CardAsset, Base(PhotoAsset), cardSide, cardAssetShuffleProbablity)
REFLECT(StickerAsset, Base(PhotoAsset), order, isActive, isDefaultAsset, isOwned)
REFLECT(StickerAssetSprite, Base(StickerAsset))
REFLECT(StickerAssetSpine, Base(StickerAsset), skeletonDataAsset, startingAnimation, spineMaterial)
REFLECT(GroupAvatarAsset, Base(PhotoAsset))
REFLECT(GroupAvatarFrameAsset, Base(PhotoAsset))
REFLECT(GroupBannerAsset, Base(PhotoAsset))
REFLECT(GroupGiftAsset, Base(PhotoAsset))
REFLECT(GroupStickerAsset, Base(PhotoAsset))
REFLECT(ShopItemAsset, Base(PhotoAsset))

void DynamicAsset::GenerateARandomID(int length) {
    // The 62 letters and digits are picked from one at a time; a length of zero or less leaves the
    // id empty.
    constexpr std::string_view alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    uniqueID.clear();
    for (int index = 0; index < length; ++index) uniqueID += Random::Pick(alphabet);
}

void StickerAsset::SetValues(Sprite picture) {
    sprite = std::move(picture);
    // The name is read from the member, since the parameter has been moved from by now.
    uniqueID = sprite.Name();
}

}  // namespace dezaz::data::records
