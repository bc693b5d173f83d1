#pragma once

#include <string>
#include <string_view>

#include "engine/base/Result.h"
#include "engine/gfx/Bitmap.h"

namespace dezaz {

inline constexpr int maximumImageSide = 8192;
inline constexpr int maximumImagePixels = 4096 * 4096;

// Reads PNG, JPEG and WebP, and may be called on any thread. The size that the file claims is checked before
// memory is taken for it, since images come from servers and from other players.
Result<Bitmap> DecodeImage(std::string_view bytes);

// The size that an image file states, without decoding it; empty when the data is no image.
PixelRect ImageBounds(std::string_view bytes);

std::string EncodePng(const Bitmap& bitmap);

}  // namespace dezaz
