#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/gfx/Sprite.h"

namespace dezaz {
struct SkeletonData;
}

namespace dezaz::data {

// How an emote flies from seat to seat; a configuration asset in "EmotesConfig".
struct EmotePresentationConfig {
    virtual ~EmotePresentationConfig() = default;

    std::string emoteName;
    Sprite emoteIcon;
    float movingDurationInSeconds = 0;
    float remainOnPlayerDurationInSeconds = 0;
    bool hasRotationAnimation = false;
    bool hasZAxisAnimation = false;
    bool hasHitSound = false;
    AudioClip hitSfx;
};

struct SpriteEmotePresentationConfig final : EmotePresentationConfig {
    Sprite emoteSprite;
};

struct SpineEmotePresentationConfig final : EmotePresentationConfig {
    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    bool hasHitAnimation = false;
    std::string hitAnimationName;
    bool hasThrowingAnimation = false;
    std::string throwingAnimationName;
    bool hasPreAnimation = false;
    std::string preAnimationName;
};

// The burst over the seat of a player who has bought something during a match.
struct ShopItemPresentationConfig {
    virtual ~ShopItemPresentationConfig() = default;

    std::string shopItemName;
    Sprite shopItemIcon;
    AudioClip hitSfx;
};

struct SpineShopItemPresentationConfig final : ShopItemPresentationConfig {};

}  // namespace dezaz::data
