/*
 * Binds the emote and shop-item configurations to their field names for reflection. The sprite and
 * spine kinds name the common configuration as their base and so take its fields too, among which
 * only emoteName is required.
 */
#include "data/items/EmotePresentationConfig.h"

#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(EmotePresentationConfig, Required(emoteName), emoteIcon, movingDurationInSeconds,
        remainOnPlayerDurationInSeconds, hasRotationAnimation, hasZAxisAnimation, hasHitSound, hitSfx)
REFLECT(SpineEmotePresentationConfig, Base(EmotePresentationConfig), skeletonDataAsset, hasHitAnimation,
        hitAnimationName, hasThrowingAnimation, throwingAnimationName, hasPreAnimation, preAnimationName)
REFLECT(SpriteEmotePresentationConfig, Base(EmotePresentationConfig), emoteSprite)
REFLECT(ShopItemPresentationConfig, shopItemName, shopItemIcon, hitSfx)
REFLECT(SpineShopItemPresentationConfig, Base(ShopItemPresentationConfig))

}  // namespace dezaz::data
