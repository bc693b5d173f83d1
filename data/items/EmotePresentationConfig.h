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

struct SpineEmotePresentationConfig final : EmotePresentationConfig {
    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    bool hasHitAnimation = false;
    std::string hitAnimationName;
    bool hasThrowingAnimation = false;
    std::string throwingAnimationName;
};

}  // namespace dezaz::data
