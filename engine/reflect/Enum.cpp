/*
 * Looks up enumerators in both directions by scanning the table; a miss gives an empty name or no
 * value.
 */
#include "engine/reflect/Enum.h"

#include "engine/base/Strings.h"

namespace dezaz {

std::string_view FindEnumName(EnumTable table, std::int64_t value) {
    for (const EnumEntry& entry : table) {
        if (entry.value == value) return entry.name;
    }
    return {};
}

std::optional<std::int64_t> FindEnumValue(EnumTable table, std::string_view name, LetterCase letterCase) {
    std::optional<std::int64_t> loose;
    for (const EnumEntry& entry : table) {
        if (entry.name == name) return entry.value;
        // The loose match is only remembered, so a later exact one still wins: with "red" and
        // "RED" listed, "RED" finds the second.
        if (letterCase == LetterCase::Ignore && !loose && EqualsIgnoringCase(entry.name, name)) loose = entry.value;
    }
    return loose;
}

}  // namespace dezaz
