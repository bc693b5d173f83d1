/*
 * Folds values one after another into a 64-bit number, so their order counts. The Add() overloads
 * turn each kind of value into whole numbers, which all end in the same mixing step. With() works
 * on a copy, so one key can be the start of many, as a texture's key is for its regions.
 */
#pragma once

#include <bit>
#include <cstdint>
#include <string_view>

#include "engine/base/Math.h"

namespace dezaz {

// A hash of everything that goes into a baked picture: equal keys share one tile of the atlas.
class TileKey {
public:
    template <typename... Ingredients>
    static TileKey Of(const Ingredients&... ingredients) {
        return TileKey().With(ingredients...);
    }

    template <typename... Ingredients>
    TileKey With(const Ingredients&... ingredients) const {
        TileKey key = *this;
        (key.Add(ingredients), ...);
        return key;
    }

    uint64_t Value() const { return value_; }

private:
    void Add(uint64_t number) {
        value_ = (value_ ^ number) * 0x9E3779B97F4A7C15;
        // Multiplying carries a change only to higher bits; this brings it back down to the lower
        // ones.
        value_ ^= value_ >> 29;
    }
    void Add(TileKey other) { Add(other.value_); }
    void Add(int number) { Add(static_cast<uint64_t>(number)); }
    void Add(uint32_t number) { Add(uint64_t{number}); }
    // Takes the bits, so 0.0f and -0.0f give different keys although they compare equal.
    void Add(float number) { Add(std::bit_cast<uint32_t>(number)); }
    void Add(const Color& color) { *this = With(color.r, color.g, color.b, color.a); }
    void Add(std::string_view text) { Add(uint64_t{std::hash<std::string_view>()(text)}); }

    uint64_t value_ = 0xCBF29CE484222325;
};

}  // namespace dezaz
