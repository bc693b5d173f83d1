/*
 * Small value types for geometry and colour, made of plain floats. A point goes through an Affine
 * by way of ApplyToVector, which weighs the two axes, and then gets the origin added; composing
 * two mappings sends the axes and origin of one through the other. Rect stores a corner and a size
 * and derives its far corner and centre from them on each call. The defaults are neutral: zero
 * vectors, an empty rectangle, opaque white and the mapping that changes nothing.
 */
#pragma once

#include <cstdint>

namespace dezaz {

inline constexpr float pi = 3.14159265358979f;

struct Vec2 {
    float x = 0, y = 0;

    bool operator==(const Vec2&) const = default;
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator+(Vec2 other) const { return {x + other.x, y + other.y}; }
    constexpr Vec2 operator-(Vec2 other) const { return {x - other.x, y - other.y}; }
    constexpr Vec2 operator*(Vec2 other) const { return {x * other.x, y * other.y}; }
    constexpr Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
    constexpr Vec2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
    constexpr Vec2& operator+=(Vec2 other) { return *this = *this + other; }
    constexpr Vec2& operator-=(Vec2 other) { return *this = *this - other; }
    // Any axis but 0 gives y.
    constexpr float& operator[](int axis) { return axis == 0 ? x : y; }
    constexpr float operator[](int axis) const { return axis == 0 ? x : y; }
    float Length() const;
};

struct Vec3 {
    float x = 0, y = 0, z = 0;

    bool operator==(const Vec3&) const = default;
    constexpr Vec3 operator+(Vec3 other) const { return {x + other.x, y + other.y, z + other.z}; }
    constexpr Vec3 operator-(Vec3 other) const { return {x - other.x, y - other.y, z - other.z}; }
    constexpr Vec3 operator*(float factor) const { return {x * factor, y * factor, z * factor}; }
};

// (x, y) is the corner with the smallest coordinates.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    bool operator==(const Rect&) const = default;
    constexpr Vec2 Min() const { return {x, y}; }
    constexpr Vec2 Max() const { return {x + width, y + height}; }
    constexpr Vec2 Size() const { return {width, height}; }
    constexpr Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    // A negative size counts as empty too.
    constexpr bool IsEmpty() const { return width <= 0 || height <= 0; }
    // The far edges are outside, so a point on the border of two adjoining rectangles belongs to
    // only one of them.
    constexpr bool Contains(Vec2 p) const { return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height; }
    Rect Intersection(const Rect& other) const;
};

// Channels from 0 to 1, alpha not multiplied in.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    // Takes 0xRRGGBB: 0xFF8000 gives r = 1, g = 128 / 255, about 0.5, and b = 0.
    static constexpr Color Hex(std::uint32_t rgb, float alpha = 1) {
        return {(rgb >> 16 & 255) / 255.f, (rgb >> 8 & 255) / 255.f, (rgb & 255) / 255.f, alpha};
    }
    static constexpr Color White() { return {1, 1, 1, 1}; }
    static constexpr Color Black() { return {0, 0, 0, 1}; }
    static constexpr Color Clear() { return {0, 0, 0, 0}; }

    bool operator==(const Color&) const = default;
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr Color operator+(Color o) const { return {r + o.r, g + o.g, b + o.b, a + o.a}; }
    // Alpha takes part and nothing is clamped: Lerp needs the negative channels when it fades
    // downwards.
    constexpr Color operator-(Color o) const { return {r - o.r, g - o.g, b - o.b, a - o.a}; }
    constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color operator*(float factor) const { return {r * factor, g * factor, b * factor, a * factor}; }
};

// Maps a point p to  xAxis * p.x + yAxis * p.y + origin.
struct Affine {
    Vec2 xAxis{1, 0}, yAxis{0, 1}, origin;

    // Scales, then turns counter-clockwise, then moves.
    static Affine From(Vec2 position, float degrees, Vec2 scale);

    // For directions and sizes, which have no place, so the origin stays out.
    constexpr Vec2 ApplyToVector(Vec2 v) const { return xAxis * v.x + yAxis * v.y; }
    constexpr Vec2 Apply(Vec2 point) const { return ApplyToVector(point) + origin; }
    // The smallest upright rectangle around the mapped one.
    Rect Apply(const Rect& rect) const;
    // (a * b) applies b first.
    constexpr Affine operator*(const Affine& b) const {
        // The axes of b are directions and go through without the origin, while b's origin is a
        // point and is moved as well.
        return {ApplyToVector(b.xAxis), ApplyToVector(b.yAxis), Apply(b.origin)};
    }
    // A mapping that flattens the plane has no inverse; the result then maps everything to zero.
    Affine Inverse() const;
};

// NaN fails both comparisons and comes back as NaN.
constexpr float Clamp01(float value) {
    return value < 0 ? 0 : value > 1 ? 1 : value;
}

// Not clamped: eases overshoot.
template <class T>
constexpr T Lerp(const T& from, const T& to, float t) {
    // With t = 1.2, going from 10 to 20 gives 22. T needs +, - and * by a float, which the vectors
    // and Color have.
    return from + (to - from) * t;
}

}  // namespace dezaz
