#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/gfx/Sprite.h"
#include "engine/graphics/Material.h"

namespace dezaz {
struct SkeletonData;
}

namespace dezaz::data {

class CurrencyImplementation;
struct AssetImplementation;

// The small picture of something granted or offered: a sprite, an address to download, or a figure that moves.
// Whatever cannot be found gives an empty one.
struct ItemPresentationData {
    static ItemPresentationData Of(const CurrencyImplementation& currency);
    // The image id of a table item or a decorative one is its address.
    static ItemPresentationData Of(const AssetImplementation& asset);
    static ItemPresentationData OfAvatar(const std::string& id);
    static ItemPresentationData OfSticker(const std::string& id);
    static ItemPresentationData OfHand(const std::string& id);
    // By the number in the coupon repository; any other text gives the default coupon.
    static ItemPresentationData OfCoupon(const std::string& imageId);

    explicit operator bool() const { return sprite || skeleton || !imageUrl.empty(); }

    Sprite sprite;
    std::string imageUrl;
    std::shared_ptr<const SkeletonData> skeleton;
    std::string animation;
    std::optional<Material> material;
};

}  // namespace dezaz::data
