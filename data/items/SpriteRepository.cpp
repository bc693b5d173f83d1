#include "data/items/SpriteRepository.h"

#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(SpriteRepositoryEntry, key, sprite)
REFLECT(SpriteRepository, defaultCouponSprite, spriteList)

Sprite SpriteRepository::GetSprite(const std::string& key) const {
    if (const auto* entry = FindIf(spriteList, [&key](const auto& each) { return each.key == key; }))
        return entry->sprite;
    Log::Warning("Sprite with key '{}' not found!", key);
    return defaultCouponSprite;
}

}  // namespace dezaz::data
