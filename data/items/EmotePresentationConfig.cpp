#include "data/items/EmotePresentationConfig.h"

#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(EmotePresentationConfig, Required(emoteName), emoteIcon, movingDurationInSeconds,
        remainOnPlayerDurationInSeconds, hasRotationAnimation, hasZAxisAnimation, hasHitSound, hitSfx)
REFLECT(SpineEmotePresentationConfig, Base(EmotePresentationConfig), skeletonDataAsset, hasHitAnimation,
        hitAnimationName, hasThrowingAnimation, throwingAnimationName)

}  // namespace dezaz::data
