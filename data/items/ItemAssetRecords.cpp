/*
 * Describes the built-in items' assets for reflection. Each asset requires its id;
 * HandGestureEntry has none, being just an element of a hand's gestures.
 */
#include "data/items/ItemAssetRecords.h"

#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(UnityStickerImageAsset, Required(id), sprite)
REFLECT(UnityStickerAnimationAsset, Required(id), skeletonDataAsset, animationName, spineMaterial)
REFLECT(UnityAvatarAsset, Required(id), gender, icon, skeletonDataAsset, animationName, spineMaterial, activeForGame)
REFLECT(HandGestureEntry, gesture, animationName)
REFLECT(UnityHandAsset, Required(id), icon, skeletonDataAsset, spineMaterial, gestures)

}  // namespace dezaz::data
