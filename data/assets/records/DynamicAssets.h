#pragma once

#include "data/assets/resolution/Assets.h"
#include "engine/base/Object.h"

// The authored form of built-in assets: configuration assets anywhere among the resources, found by their uniqueID.
// The local loader never hands them out; DynamicAssetMapper turns each into the resolved kind of the same name.
namespace dezaz::data::records {

enum class CardAssetSide { Front, Back };
REFLECT_ENUM(CardAssetSide, Front, Back)

enum class StickerTypes { Default, Spine, Sprite };

struct DynamicAsset : Object {
    void GenerateARandomID(int length);

    std::string uniqueID;

protected:
    DynamicAsset() = default;
};

struct NullAsset final : DynamicAsset {};

struct PhotoAsset : DynamicAsset {
    Sprite sprite;
};

struct AvatarAsset final : PhotoAsset {
    bool activeForGame = false;
    std::shared_ptr<const SkeletonData> fullbody;
    std::string startingAnimation;
    Gender gender = Gender::Man;
    std::optional<Material> spineMaterial;
    bool isDefaultAsset = false;
};

struct CardAsset final : PhotoAsset {
    CardAssetSide cardSide = CardAssetSide::Front;
    float cardAssetShuffleProbablity = 1;
};

struct StickerAsset : PhotoAsset {
    // The picture's name becomes the id.
    void SetValues(Sprite picture);
    virtual StickerTypes GetSuitableType() const { return StickerTypes::Default; }

    int order = -1;
    bool isActive = false;
    bool isDefaultAsset = false;
    bool isOwned = true;
};

struct StickerAssetSprite final : StickerAsset {
    StickerTypes GetSuitableType() const override { return StickerTypes::Sprite; }
};

struct StickerAssetSpine final : StickerAsset {
    StickerTypes GetSuitableType() const override { return StickerTypes::Spine; }

    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    std::string startingAnimation;
    std::optional<Material> spineMaterial;
};

struct GroupAvatarAsset final : PhotoAsset {};
struct GroupAvatarFrameAsset final : PhotoAsset {};
struct GroupBannerAsset final : PhotoAsset {};
struct GroupGiftAsset final : PhotoAsset {};
struct GroupStickerAsset final : PhotoAsset {};
struct ShopItemAsset final : PhotoAsset {};

}  // namespace dezaz::data::records
