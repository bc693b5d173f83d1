/*
 * Finds the picture for an asset's class by comparing full class names with the authored entries.
 * A class without an entry gets an empty sprite, not an error.
 */
#include "data/user/tags/TopAssetSpriteRepository.h"

#include "engine/base/Lists.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(TopAssetSpriteRepository::Entry, Required(topAssetType), Required(sprite))
REFLECT(TopAssetSpriteRepository, entries)

Sprite TopAssetSpriteRepository::RetriveSprite(const TypeInfo& topAssetType) const {
    const Entry* found =
        FindIf(entries, [&](const Entry& entry) { return entry.topAssetType == topAssetType.FullName(); });
    return found ? found->sprite : Sprite();
}

}  // namespace dezaz::data
