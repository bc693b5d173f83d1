/*
 * Puts a texture on either kind of image: an Image needs it wrapped in a sprite, a RawImage takes
 * it directly.
 */
#pragma once

#include "engine/graphics/Image.h"
#include "engine/graphics/RawImage.h"

namespace dezaz::data::ImageSetUtilities {

inline void SetImageFromTexture(Image& image, const Texture& texture) {
    image.SetSprite(Sprite(texture));
}

inline void SetRawImageFromTexture(RawImage& rawImage, const Texture& texture) {
    rawImage.SetTexture(texture);
}

}  // namespace dezaz::data::ImageSetUtilities
