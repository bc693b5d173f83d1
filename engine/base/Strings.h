#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Format.h"

namespace dezaz {

// Blanks are Unicode white space; case is ASCII only.
std::string Trim(std::string_view text);
bool IsBlank(std::string_view text);
std::string ToLower(std::string_view text);
std::string ToUpper(std::string_view text);
bool EqualsIgnoringCase(std::string_view left, std::string_view right);
bool Contains(std::string_view text, std::string_view piece);
std::string ReplaceAll(std::string_view text, std::string_view piece, std::string_view replacement);
// Keeps empty pieces: "a,,b" gives three and "" gives one.
std::vector<std::string> Split(std::string_view text, std::string_view separator);

template <class Values>
std::string Join(const Values& values, std::string_view separator) {
    std::string result;
    std::string_view between;
    for (const auto& value : values) {
        result.append(between).append(ToText(value));
        between = separator;
    }
    return result;
}

// The whole text but for blanks around it must be the number, in ASCII digits and in range.
std::optional<int> ParseInt(std::string_view text);
std::optional<std::int64_t> ParseLong(std::string_view text);
std::optional<double> ParseDouble(std::string_view text);

// Persian and Arabic digits become ASCII ones, and ASCII ones Persian.
std::string ToAsciiDigits(std::string_view text);
std::string ToPersianDigits(std::string_view text);
template <class Number>
    requires std::is_arithmetic_v<Number>
std::string ToPersianDigits(Number value) {
    return ToPersianDigits(ToText(value));
}
// With leading zeros: 07.
std::string Padded(std::int64_t number, std::size_t digits = 2);
// For the screen: Persian digits in groups of three.
std::string PersianNumber(std::int64_t value);
// Keeps a name or a signed number from changing the order of the words around it.
std::string Isolate(std::string_view text);

}  // namespace dezaz
