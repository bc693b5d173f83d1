#pragma once

#include <memory>
#include <vector>

#include "engine/gfx/Sprite.h"

namespace dezaz::data {

struct SpriteRepositoryEntry {
    std::string key;
    int uniqueIdentifier = 0;
    Sprite sprite;
};

// The pictures of coupons; a configuration asset.
class SpriteRepository {
public:
    static std::shared_ptr<const SpriteRepository> OfCoupons();

    // An unknown key or id is logged and gives the default picture.
    Sprite GetSprite(const std::string& key) const;
    Sprite GetSpriteById(int id) const;

    Sprite defaultCouponSprite;
    std::vector<SpriteRepositoryEntry> spriteList;
};

}  // namespace dezaz::data
