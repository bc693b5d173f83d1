/*
 * Plain records for pictures, animated figures and chairs. The EngineAsset kinds are held through
 * shared pointers to their base and paired with an identifier or a type number, while the
 * share_assets records carry their fields directly.
 */
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Object.h"
#include "engine/gfx/Sprite.h"
#include "engine/graphics/Material.h"

namespace dezaz {
// A declaration is enough for the shared pointers here; code that looks inside a skeleton needs
// the full type.
struct SkeletonData;
}

// The records that the shop, the inventory and the decorative-item screens pass among themselves.
namespace dezaz::data {

struct EngineAsset : Object {};

struct SpriteEngineAsset final : EngineAsset {
    Sprite sprite;
};

struct SpineEngineAsset final : EngineAsset {
    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    std::string animationName;
    std::optional<Material> spineMaterial;
};

struct AssetPair {
    std::string identifier;
    // Points to the base, so a reader must find out which kind it holds before using its fields.
    // Const, since several holders may share it.
    std::shared_ptr<const EngineAsset> asset;
};

// What stands in for any item of a type that has no asset of its own.
struct DefaultAssetPair {
    int assetType = 0;
    std::shared_ptr<const EngineAsset> asset;
};

template <class T>
struct PaginatedResult {
    std::vector<T> items;
    bool hasNextPage = false;
    int nextPageIndex = 0;
};

namespace share_assets {

struct SpineAsset {
    const std::string& GetIdentifier() const { return id; }

    std::string id;
    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    std::string animationName;
    // When empty, AnimationUnityView::Play leaves the graphic's material alone.
    std::optional<Material> spineMaterial;
};

enum class PlayerSeatDirection { Up, Down, Left, Right };

struct ChairDirectionalSprites {
    // The result refers into this record and must not outlive it.
    const Sprite& Get(PlayerSeatDirection direction) const;

    Sprite up, down, left, right;
};

struct ChairUnityAsset {
    void Setup(std::string chairSlug, Sprite chairIcon, ChairDirectionalSprites sprites);
    const std::string& GetSlug() const { return slug; }
    const Sprite& GetIcon() const { return icon; }
    const ChairDirectionalSprites& GetDirectionalSprites() const { return directionalSprites; }

    std::string slug;
    Sprite icon;
    ChairDirectionalSprites directionalSprites;
};

}  // namespace share_assets
}  // namespace dezaz::data
