/*
 * Bakes colour and shape effects into a bitmap's pixels on the CPU. Stepped comes first, then
 * AddedTo and Apply on the stepped filter, so that the key describes exactly the pixels that were
 * made. The effects treat colours as premultiplied, so white at a given alpha is that alpha in all
 * four channels.
 */
#include "engine/gfx/Filter.h"

#include <cmath>

namespace dezaz {
namespace {

// With 12 steps, 0.3 becomes 3.6, rounds to 4 and comes back as 0.333.
float SteppedFactor(float factor, float steps) {
    return std::round(std::clamp(factor, 0.0f, 1.0f) * steps) / steps;
}

Pixel GreyOf(Pixel pixel) {
    // The weights add up to 256, so the shift gives at most 255, and a premultiplied grey stays
    // within its alpha.
    const uint32_t light = ((pixel >> 16 & 255) * 77 + (pixel >> 8 & 255) * 150 + (pixel & 255) * 29) >> 8;
    return (pixel & 0xFF000000) | light * 0x010101;
}

// Smooth blotches between 0 and 1, the same on every run.
float BlotchNoise(float x, float y) {
    const int cellX = static_cast<int>(x), cellY = static_cast<int>(y);
    const auto corner = [&](int dx, int dy) {
        // The value depends on the corner's own coordinates, so neighbouring cells agree where
        // they meet and the blotches show no seams.
        return (TileKey::Of(cellX + dx, cellY + dy, 1).Value() >> 40) / float(1 << 24);
    };
    const auto between = [](float from, float to, float t) { return from + (to - from) * t * t * (3 - 2 * t); };
    return between(between(corner(0, 0), corner(1, 0), x - cellX), between(corner(0, 1), corner(1, 1), x - cellX),
                   y - cellY);
}

Pixel Dissolved(Pixel pixel, const Filter& filter, float x, float y) {
    constexpr float softness = 0.02f;
    const float noise = 0.7f * BlotchNoise(x * 7, y * 7) + 0.3f * BlotchNoise(x * 19, y * 19);
    // At dissolve 0 this is at least softness, which leaves the pixel whole; at 1 it is noise - 1,
    // so nothing is left.
    const float remaining = noise + softness - filter.dissolve * (1 + softness);
    if (remaining < filter.dissolveEdge) pixel = Faded(ToPixel(filter.dissolveColor), pixel >> 24);
    return Faded(pixel, ToByte(remaining / softness));
}

Pixel Shining(Pixel pixel, float position, float x, float y) {
    constexpr float halfWidth = 0.14f;
    // The centre runs from -0.14 to 1.14, which puts the band just outside the picture at both
    // ends.
    const float centre = position * (1 + 2 * halfWidth) - halfWidth;
    const float strength = 1 - std::abs(0.75f * x + 0.25f * y - centre) / halfWidth;
    return Mixed(pixel, (pixel >> 24) * 0x01010101, ToWeight(strength * 0.65f));
}

}  // namespace

Filter Filter::Stepped() const {
    Filter stepped = *this;
    stepped.grey = SteppedFactor(grey, 12);
    stepped.tone = SteppedFactor(tone, 12);
    stepped.dissolve = SteppedFactor(dissolve, 32);
    stepped.dissolveEdge = SteppedFactor(dissolveEdge, 32);
    stepped.shine = SteppedFactor(shine, 32);
    return stepped;
}

TileKey Filter::AddedTo(TileKey key) const {
    return IsNone() ? key : key.With(grey, tone, dissolve, dissolveEdge, dissolveColor, shine, int{silhouette});
}

void Filter::Apply(Bitmap& bitmap) const {
    if (IsNone()) return;
    // Tone greys as well as darkens. The stronger of the two greys counts, so they do not add up.
    const uint32_t greyWeight = ToWeight(std::max(grey, tone * 0.75f));
    const uint32_t darkWeight = ToWeight(tone * 0.4f);
    // Dividing both coordinates by the longer side keeps the blotches from stretching in oblong
    // pictures.
    const float side = std::max(bitmap.Width(), bitmap.Height());
    for (int y = 0; y < bitmap.Height(); ++y) {
        for (int x = 0; x < bitmap.Width(); ++x) {
            Pixel& pixel = bitmap.Row(y)[x];
            if (pixel == 0) continue;
            pixel = Mixed(Mixed(pixel, GreyOf(pixel), greyWeight), pixel & 0xFF000000, darkWeight);
            if (shine > 0) pixel = Shining(pixel, shine, float(x) / bitmap.Width(), float(y) / bitmap.Height());
            if (dissolve > 0) pixel = Dissolved(pixel, *this, x / side, y / side);
            // This comes last, so the white shape keeps the alpha that the dissolve has left.
            if (silhouette) pixel = (pixel >> 24) * 0x01010101;
        }
    }
}

void MaskToCircle(Bitmap& bitmap) {
    const float radiusX = bitmap.Width() / 2.0f, radiusY = bitmap.Height() / 2.0f;
    for (int y = 0; y < bitmap.Height(); ++y) {
        for (int x = 0; x < bitmap.Width(); ++x) {
            const float dx = (x + 0.5f) / radiusX - 1, dy = (y + 0.5f) / radiusY - 1;
            // Depth is roughly the distance inside the rim in pixels. In a 10 by 10 picture, pixel
            // (0, 4) gets about 0.47 and is kept by half.
            const float depth = (1 - std::sqrt(dx * dx + dy * dy)) * std::min(radiusX, radiusY);
            bitmap.Row(y)[x] = Faded(bitmap.At(x, y), ToByte(depth));
        }
    }
}

}  // namespace dezaz
