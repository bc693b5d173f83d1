#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/audio/AudioClip.h"
#include "engine/gfx/Sprite.h"
#include "engine/graphics/Material.h"
#include "engine/reflect/Enum.h"

namespace dezaz {
struct SkeletonData;
}

// What an AssetLoader makes of an id. Each call gives a new asset; the pictures, figures and sounds inside are
// shared, and any of them may be absent.
namespace dezaz::data {

enum class Gender { Man, Woman };
REFLECT_ENUM(Gender, Man, Woman)

enum class HandGesture { Like, Dislike, Vote, Challenge };
REFLECT_ENUM(HandGesture, Like, Dislike, Vote, Challenge)

enum class CardSide { Front, Back };

// A virtual base, because a sticker is both a StickerAsset and a picture or a figure.
struct BaseAsset {
    virtual ~BaseAsset() = default;

    std::string assetId;
};

// The answer when nothing is found. Its id is empty.
struct NullAsset final : virtual BaseAsset {};

struct SpriteAsset : virtual BaseAsset {
    Sprite sprite;
};

struct SpineAsset : virtual BaseAsset {
    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    std::string startingAnimation;
    std::optional<Material> spineMaterial;
};

struct SpriteSpineAsset final : virtual BaseAsset {
    std::shared_ptr<SpriteAsset> sprite;
    std::shared_ptr<SpineAsset> spine;
};

struct AvatarAsset final : SpriteAsset {
    std::shared_ptr<const SkeletonData> fullbody;
    std::string startingAnimation;
    Gender gender = Gender::Man;
    std::optional<Material> spineMaterial;
    bool activeForGame = true;
};

struct CardAsset final : SpriteAsset {
    CardSide side = CardSide::Front;
    float shuffleProbability = 1;
};

struct HandGestureAnimation {
    HandGesture gesture = HandGesture::Like;
    std::string animationName;
};

// Its sprite is the hand's icon.
struct HandAsset final : SpriteAsset {
    std::optional<std::string> GetAnimationName(HandGesture gesture) const;

    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    std::optional<Material> spineMaterial;
    std::vector<HandGestureAnimation> gestures;
};

struct EmoteAsset final : virtual BaseAsset {
    Sprite icon;
    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    // The name of the animation to play.
    std::string animationState;
    float movingDurationInSeconds = 0;
    float remainOnPlayerDurationInSeconds = 0;
    bool hasZAxisAnimation = false;
    bool hasRotationAnimation = false;
    AudioClip hitSfx;
    bool hasHitSound = false;
};

struct GroupAvatarAsset final : SpriteAsset {};
struct GroupAvatarFrameAsset final : SpriteAsset {};
struct GroupBannerAsset final : SpriteAsset {};
struct GroupGiftAsset final : SpriteAsset {};
struct GroupStickerSpriteAsset final : SpriteAsset {};
struct ShopItemAsset final : SpriteAsset {};

}  // namespace dezaz::data
