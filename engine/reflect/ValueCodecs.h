#pragma once

#include <cstdint>
#include <limits>
#include <type_traits>

#include "engine/base/DateTime.h"
#include "engine/base/Math.h"
#include "engine/reflect/Codec.h"
#include "engine/reflect/Enum.h"

namespace dezaz {

// A value whose Read and Write are compiled once, in ValueCodecs.cpp.
template <class T>
struct BuiltInCodec : ValueCodec<T> {
    bool Read(void* value, const JsonNode& json, Reading& reading) const override;
    JsonNode Write(const void* value) const override;
    bool IsNullable() const override { return std::is_same_v<T, JsonNode>; }
};

template <class T, class... Choices>
concept OneOf = (std::is_same_v<T, Choices> || ...);

template <OneOf<bool, float, double, std::string, JsonNode, DateTime, TimeSpan, Vec2, Vec3, Rect, Color> T>
struct CodecFor<T> : BuiltInCodec<T> {};

bool ReadInteger(std::int64_t& value, std::int64_t lowest, std::int64_t highest, EnumTable names, const JsonNode& json,
                 Reading& reading);

// A whole number, or an enumeration that is stored as one.
template <class T, class Number>
struct IntegerCodec : ValueCodec<T> {
    bool Read(void* value, const JsonNode& json, Reading& reading) const override {
        using Limits = std::numeric_limits<Number>;
        constexpr std::int64_t highest = sizeof(Number) < sizeof(std::int64_t) ? Limits::max() : INT64_MAX;
        std::int64_t number = 0;
        if (!ReadInteger(number, Limits::min(), highest, Names(), json, reading)) return false;
        *static_cast<T*>(value) = static_cast<T>(number);
        return true;
    }
    JsonNode Write(const void* value) const override {
        return static_cast<std::int64_t>(*static_cast<const T*>(value));
    }

    static EnumTable Names() {
        if constexpr (NamedEnum<T>) return EnumTableOf(T{});
        return {};
    }
};

template <class T>
    requires(std::is_integral_v<T> && !std::is_same_v<T, bool>)
struct CodecFor<T> : IntegerCodec<T, T> {};

template <class T>
    requires std::is_enum_v<T>
struct CodecFor<T> : IntegerCodec<T, std::underlying_type_t<T>> {};

// Up to `most` numbers that blanks or commas separate, each of which may be a name of the theme.
std::optional<std::vector<float>> ParseNumbers(std::string_view text, std::size_t most);

}  // namespace dezaz
