/*
 * Records for stickers, avatars and hands, which hold a still picture, a skeleton with its
 * animation names, or both. Skeletons are shared and const, so records can use the same one
 * without copying it.
 */
#pragma once

#include "data/assets/resolution/Assets.h"

// The shop's built-in items, as configuration assets whose path is made from the id.
namespace dezaz::data {

struct UnityStickerImageAsset {
    std::string id;
    Sprite sprite;
};

struct UnityStickerAnimationAsset {
    std::string id;
    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    std::string animationName;
    std::optional<Material> spineMaterial;
};

struct UnityAvatarAsset {
    std::string id;
    data::Gender gender = data::Gender::Man;
    Sprite icon;
    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    std::string animationName;
    std::optional<Material> spineMaterial;
    // An avatar is active unless its asset says otherwise.
    bool activeForGame = true;
};

struct HandGestureEntry {
    // An entry that names no gesture counts as Like.
    data::HandGesture gesture = data::HandGesture::Like;
    std::string animationName;
};

struct UnityHandAsset {
    std::string id;
    Sprite icon;
    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    std::optional<Material> spineMaterial;
    std::vector<HandGestureEntry> gestures;
};

}  // namespace dezaz::data
