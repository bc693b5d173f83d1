#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/reflect/TypeInfo.h"

namespace dezaz::data {

// The pictures of what may stand on top of a clan tag.
struct TopAssetSpriteRepository {
    struct Entry {
        std::string topAssetType;  // The full name of the asset's class.
        Sprite sprite;
    };

    Sprite RetriveSprite(const TypeInfo& topAssetType) const;

    std::vector<Entry> entries;
};

}  // namespace dezaz::data
