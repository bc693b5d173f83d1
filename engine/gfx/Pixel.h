/*
 * Turns colours into premultiplied 32-bit pixels and does the integer arithmetic on them: fading,
 * layering, mixing and tinting, with whole-pixel rectangles for clipping. Float colours enter
 * through ToPixel, and Over and Premultiplied build on Faded. Faded and Mixed handle two channels
 * at once, spread 16 bits apart so that their products do not run into each other. Layering relies
 * on no colour channel being greater than its alpha.
 */
#pragma once

#include <algorithm>
#include <cstdint>

#include "engine/base/Math.h"

namespace dezaz {

// 0xAARRGGBB with the alpha multiplied in, so that filtering and layering never make dark fringes.
using Pixel = uint32_t;

inline constexpr Pixel whitePixel = 0xFFFFFFFF;

inline uint32_t ToByte(float fraction) {
    return static_cast<uint32_t>(std::clamp(fraction, 0.0f, 1.0f) * 255 + 0.5f);
}

inline Pixel ToPixel(const Color& color) {
    const float alpha = std::clamp(color.a, 0.0f, 1.0f);
    // A value above 1 is cut before the alpha goes in. Otherwise 1.5 at alpha 0.5 would become 191
    // beside an alpha of 128.
    const auto channel = [alpha](float value) { return ToByte(std::min(value, 1.0f) * alpha); };
    return ToByte(alpha) << 24 | channel(color.r) << 16 | channel(color.g) << 8 | channel(color.b);
}

// All four channels times `amount` / 255.
inline Pixel Faded(Pixel pixel, uint32_t amount) {
    // Adding 128 and then the high byte divides by 255 with rounding: 200 * 128 + 128 is 25728,
    // plus 100 is 25828, and the high byte of that is 100.
    uint32_t even = (pixel & 0x00FF00FF) * amount + 0x00800080;
    uint32_t odd = (pixel >> 8 & 0x00FF00FF) * amount + 0x00800080;
    even = (even + (even >> 8 & 0x00FF00FF)) >> 8 & 0x00FF00FF;
    odd = (odd + (odd >> 8 & 0x00FF00FF)) & 0xFF00FF00;
    return even | odd;
}

inline Pixel Over(Pixel below, Pixel above) {
    // The sum cannot carry into the next channel: `above` adds at most its alpha, and the faded
    // `below` at most 255 minus that.
    return above + Faded(below, 255 - (above >> 24));
}

// `weight` runs from 0 (all `from`) to 256 (all `to`).
inline Pixel Mixed(Pixel from, Pixel to, uint32_t weight) {
    // The weights add up to 256, so a channel reaches at most 255 * 256, which still fits into 16
    // bits.
    const uint32_t even = (from & 0x00FF00FF) * (256 - weight) + (to & 0x00FF00FF) * weight;
    const uint32_t odd = (from >> 8 & 0x00FF00FF) * (256 - weight) + (to >> 8 & 0x00FF00FF) * weight;
    return (even >> 8 & 0x00FF00FF) | (odd & 0xFF00FF00);
}

inline uint32_t ToWeight(float fraction) {
    return static_cast<uint32_t>(std::clamp(fraction, 0.0f, 1.0f) * 256 + 0.5f);
}

inline Pixel Tinted(Pixel pixel, Pixel tint) {
    Pixel result = 0;
    for (int shift = 0; shift < 32; shift += 8) {
        result |= ((pixel >> shift & 255) * (tint >> shift & 255) + 127) / 255 << shift;
    }
    return result;
}

// Conversions from and to the form that files and some graphics drivers want.
inline Pixel Premultiplied(uint32_t straight) {
    // With the alpha set to 255 first, fading by the old alpha gives back exactly that alpha.
    return Faded(straight | 0xFF000000, straight >> 24);
}

inline uint32_t Straight(Pixel pixel) {
    const uint32_t alpha = pixel >> 24;
    // An alpha of 0 would divide by zero below, and 255 would change nothing.
    if (alpha == 0 || alpha == 255) return pixel;
    const auto channel = [&](int shift) { return std::min((pixel >> shift & 255) * 255 / alpha, 255u) << shift; };
    return alpha << 24 | channel(16) | channel(8) | channel(0);
}

// Whole pixels, counted from the top left.
struct PixelRect {
    int x = 0, y = 0, width = 0, height = 0;

    int Right() const { return x + width; }
    int Bottom() const { return y + height; }
    bool IsEmpty() const { return width <= 0 || height <= 0; }
    bool operator==(const PixelRect&) const = default;

    PixelRect Intersection(const PixelRect& other) const {
        const int left = std::max(x, other.x), top = std::max(y, other.y);
        // Rectangles that do not meet give a size of 0, not a negative one.
        return {left, top, std::max(0, std::min(Right(), other.Right()) - left),
                std::max(0, std::min(Bottom(), other.Bottom()) - top)};
    }
};

}  // namespace dezaz
