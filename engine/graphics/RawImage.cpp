/*
 * Draws the texture in the graphic's colour; while no texture is set, nothing is painted.
 */
#include "engine/graphics/RawImage.h"

#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(RawImage, Base(Graphic), texture_)

void RawImage::Draw(Painter& painter) {
    if (texture_) painter.Draw(painter.PictureOf(Sprite(texture_), DrawnRect()), GetColor());
}

}  // namespace dezaz
