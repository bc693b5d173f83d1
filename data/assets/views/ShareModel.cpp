/*
 * Lists the records' fields for reflection and holds the chair's two longer methods, which pick a
 * picture by seat direction and fill the whole record.
 */
#include "data/assets/views/ShareModel.h"

#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(SpriteEngineAsset, Base(EngineAsset), sprite)
REFLECT(SpineEngineAsset, Base(EngineAsset), skeletonDataAsset, animationName, spineMaterial)
REFLECT(AssetPair, identifier, asset)
REFLECT(DefaultAssetPair, assetType, asset)

namespace share_assets {

REFLECT(ChairDirectionalSprites, up, down, left, right)
REFLECT(ChairUnityAsset, slug, icon, directionalSprites)

const Sprite& ChairDirectionalSprites::Get(PlayerSeatDirection direction) const {
    switch (direction) {
        case PlayerSeatDirection::Down: return down;
        case PlayerSeatDirection::Left: return left;
        case PlayerSeatDirection::Right: return right;
        // Serves Up, and also a number outside the enum, so a picture is returned in every case.
        default: return up;
    }
}

// Replaces all three fields together, so nothing of an earlier chair remains.
void ChairUnityAsset::Setup(std::string chairSlug, Sprite chairIcon, ChairDirectionalSprites sprites) {
    *this = {std::move(chairSlug), std::move(chairIcon), std::move(sprites)};
}

}  // namespace share_assets
}  // namespace dezaz::data
