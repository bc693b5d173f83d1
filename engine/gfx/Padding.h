#pragma once

#include "engine/base/Math.h"
#include "engine/reflect/Codec.h"

namespace dezaz {

// In templates "20" is all round, "10 20" is above and below, then at the sides, and four numbers go clockwise
// from the top.
struct Padding {
    float top = 0, right = 0, bottom = 0, left = 0;

    bool operator==(const Padding&) const = default;
    float Total(int axis) const { return axis == 0 ? left + right : top + bottom; }
    Rect Shrink(const Rect& rect) const {
        return {rect.x + left, rect.y + bottom, rect.width - Total(0), rect.height - Total(1)};
    }
};

template <>
struct CodecFor<Padding> : TextCodec<Padding> {
    Result<Padding> Parse(std::string_view text) const override;
    std::string Print(const Padding& padding) const override;
};

}  // namespace dezaz
