#pragma once

#include <map>

#include "data/views/UnityAssetContainer.h"
#include "engine/async/Task.h"
#include "engine/gfx/Sprite.h"

namespace dezaz {
struct SkeletonData;
}

// The decorations that players have bought, which the start of a match names by address.
namespace dezaz::match {

class RemoteSpriteAssetContainer : public data::UnityAssetContainer {
public:
    // Never fails: an empty address and a failed download give the default sprite, and are tried again next time.
    Task<Sprite> GetImageAsset(std::string imageUrl);
    Task<Sprite> GetAsset(std::string imageUrl) { return GetImageAsset(std::move(imageUrl)); }

    Sprite defaultSprite;

private:
    std::map<std::string, Sprite> cachedSprites_;
};

struct TableItemAssetContainer final : RemoteSpriteAssetContainer {};
struct SpeakerItemAssetContainer final : RemoteSpriteAssetContainer {};
struct DecorativeChairsAssetContainer final : RemoteSpriteAssetContainer {};
struct AvatarFrameItemAssetContainer final : RemoteSpriteAssetContainer {};

// A grave: a figure if it has one, else a picture. The built-in ones are configuration assets.
struct EliminatedItemAsset {
    std::string Id;
    Sprite sprite;
    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    std::string animationName;
};

struct EliminatedItemAssetContainer final : RemoteSpriteAssetContainer {
    // By address, or by the name of a built-in grave. Anything else gives the default grave.
    Task<EliminatedItemAsset> GetAsset(std::string identifier);

    std::string resourcesSubDir = "EliminatedAssets";
    EliminatedItemAsset defaultEliminatedItemAsset;
};

}  // namespace dezaz::match
