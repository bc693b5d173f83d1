#pragma once

#include "engine/gfx/Bitmap.h"
#include "engine/text/TextLayout.h"

namespace dezaz {

// The pixels that a text's picture needs at `scale` pixels a unit, from the top left of its block.
PixelRect TextPictureBounds(const TextLayout& layout, const TextStyle& style, float scale);

// Draws that region of a text as one picture. Persian letters touch, so glyphs drawn one by one would show a
// seam at every join as soon as the text fades.
Bitmap BakeText(const TextLayout& layout, const TextStyle& style, float scale, const PixelRect& region);

}  // namespace dezaz
