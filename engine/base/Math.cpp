/*
 * Measures vectors, cuts and maps rectangles, and builds and inverts affine mappings.
 */
#include "engine/base/Math.h"

#include <algorithm>
#include <cmath>

namespace dezaz {

float Vec2::Length() const {
    return std::hypot(x, y);
}

Rect Rect::Intersection(const Rect& other) const {
    const float left = std::max(x, other.x), bottom = std::max(y, other.y);
    const float right = std::min(Max().x, other.Max().x), top = std::min(Max().y, other.Max().y);
    // Without overlap a difference is negative, and that side becomes 0.
    return {left, bottom, std::max(0.f, right - left), std::max(0.f, top - bottom)};
}

Affine Affine::From(Vec2 position, float degrees, Vec2 scale) {
    // An unturned mapping gets exact axes and skips the sine and cosine.
    if (degrees == 0) return {{scale.x, 0}, {0, scale.y}, position};
    const float sine = std::sin(degrees * pi / 180), cosine = std::cos(degrees * pi / 180);
    return {Vec2{cosine, sine} * scale.x, Vec2{-sine, cosine} * scale.y, position};
}

Rect Affine::Apply(const Rect& rect) const {
    // Each absolute term is what one side adds to the extent: a 4 by 2 rectangle turned by 90
    // degrees becomes 2 by 4.
    const Vec2 size{std::abs(xAxis.x * rect.width) + std::abs(yAxis.x * rect.height),
                    std::abs(xAxis.y * rect.width) + std::abs(yAxis.y * rect.height)};
    const Vec2 corner = Apply(rect.Center()) - size / 2;
    return {corner.x, corner.y, size.x, size.y};
}

Affine Affine::Inverse() const {
    const float determinant = xAxis.x * yAxis.y - xAxis.y * yAxis.x;
    if (determinant == 0) return {{}, {}, {}};
    Affine inverse{Vec2{yAxis.y, -xAxis.y} / determinant, Vec2{-yAxis.x, xAxis.x} / determinant, {}};
    // The new origin is the old one sent through the inverted axes and negated, so the axes must
    // be set first.
    inverse.origin = -inverse.ApplyToVector(origin);
    return inverse;
}

}  // namespace dezaz
