#pragma once

#include "data/assets/resolution/Assets.h"

namespace dezaz::data {

enum class StickerType { Sprite, Spine };

// What a picker needs to list, order and filter stickers, be they still or animated.
struct StickerAsset : virtual BaseAsset {
    // Which presenter can show it.
    virtual StickerType GetSuitableType() const = 0;

    int order = 0;
    // Pickers leave inactive stickers out.
    bool isActive = true;
    bool isDefaultAsset = false;
    // Set by the screens that compare stickers with the player's inventory.
    bool isOwned = false;
};

struct StickerSpriteAsset final : SpriteAsset, StickerAsset {
    StickerType GetSuitableType() const override { return StickerType::Sprite; }
};

struct StickerSpineAsset final : SpineAsset, StickerAsset {
    StickerType GetSuitableType() const override { return StickerType::Spine; }
};

}  // namespace dezaz::data
