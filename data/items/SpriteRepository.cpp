/*
 * Maps a coupon's key or numeric id to its sprite by searching the list of a configuration asset.
 * Both lookups fall back to the default sprite, but a missing id is logged as an error and a
 * missing key as a warning.
 */
#include "data/items/SpriteRepository.h"

#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"

namespace dezaz::data {

REFLECT(SpriteRepositoryEntry, key, uniqueIdentifier, sprite)
REFLECT(SpriteRepository, defaultCouponSprite, spriteList)

std::shared_ptr<const SpriteRepository> SpriteRepository::OfCoupons() {
    return Resources::Load<SpriteRepository>("EmoteCoupons/SeasonPassEmoteCouponSpriteRepository");
}

Sprite SpriteRepository::GetSpriteById(int id) const {
    const auto* entry = FindIf(spriteList, [id](const auto& each) { return each.uniqueIdentifier == id; });
    // An entry whose sprite is not set is treated like a missing id: it is logged and the default
    // is returned.
    if (entry && entry->sprite) return entry->sprite;
    Log::Error("Sprite with Image Id : '{}' not found!", id);
    return defaultCouponSprite;
}

Sprite SpriteRepository::GetSprite(const std::string& key) const {
    if (const auto* entry = FindIf(spriteList, [&key](const auto& each) { return each.key == key; }))
        return entry->sprite;
    Log::Warning("Sprite with key '{}' not found!", key);
    return defaultCouponSprite;
}

}  // namespace dezaz::data
