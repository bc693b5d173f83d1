#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "engine/reflect/ForEach.h"

// Gives an enumeration its names. Write it in the header, after the enumeration (or the class that holds it) and in
// the same namespace. An enumerator that is left out does not compile; of two with one value, list one.
//
//   REFLECT_ENUM(Market, Direct, As(Store, "VLK-GOLP"))
#define REFLECT_ENUM(Enum, ...)                                                                      \
    [[maybe_unused]] inline ::dezaz::EnumTable EnumTableOf(Enum any) {                               \
        using Self = Enum;                                                                           \
        switch (any) { DEZAZ_FOR_EACH(DEZAZ_ENUM_CASE, __VA_ARGS__) break; }                         \
        static constexpr ::dezaz::EnumEntry table[] = {DEZAZ_FOR_EACH(DEZAZ_ENUM_ROW, __VA_ARGS__)}; \
        return table;                                                                                \
    }
#define DEZAZ_ENUM_CASE(item) case Self::DEZAZ_MARKED_OR(DEZAZ_ENUM_VALUE_##item, item):
#define DEZAZ_ENUM_ROW(item)                         \
    {DEZAZ_MARKED_OR(DEZAZ_ENUM_NAME_##item, #item), \
     static_cast<std::int64_t>(Self::DEZAZ_MARKED_OR(DEZAZ_ENUM_VALUE_##item, item))},
#define DEZAZ_ENUM_VALUE_As(value, name) ~, value
#define DEZAZ_ENUM_NAME_As(value, name) ~, name

namespace dezaz {

struct EnumEntry {
    std::string_view name;
    std::int64_t value;
};
using EnumTable = std::span<const EnumEntry>;

enum class LetterCase { Exact, Ignore };

std::string_view FindEnumName(EnumTable table, std::int64_t value);
std::optional<std::int64_t> FindEnumValue(EnumTable table, std::string_view name, LetterCase letterCase);

template <class E>
concept NamedEnum = requires(E value) { EnumTableOf(value); };

// Empty for a number that no enumerator has.
template <NamedEnum E>
std::string_view EnumName(E value) {
    return FindEnumName(EnumTableOf(value), static_cast<std::int64_t>(value));
}

template <NamedEnum E>
std::optional<E> ParseEnum(std::string_view name, LetterCase letterCase = LetterCase::Exact) {
    const std::optional<std::int64_t> value = FindEnumValue(EnumTableOf(E{}), name, letterCase);
    return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

template <NamedEnum E>
std::vector<E> EnumValues() {
    std::vector<E> values;
    for (const EnumEntry& entry : EnumTableOf(E{})) values.push_back(static_cast<E>(entry.value));
    return values;
}

}  // namespace dezaz
