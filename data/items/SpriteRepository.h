#pragma once

#include <vector>

#include "engine/gfx/Sprite.h"

namespace dezaz::data {

struct SpriteRepositoryEntry {
    std::string key;
    Sprite sprite;
};

// The pictures of coupons; a configuration asset.
class SpriteRepository {
public:
    // An unknown key is logged and gives the default picture.
    Sprite GetSprite(const std::string& key) const;

    Sprite defaultCouponSprite;
    std::vector<SpriteRepositoryEntry> spriteList;
};

}  // namespace dezaz::data
