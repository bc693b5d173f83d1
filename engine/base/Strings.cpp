/*
 * Trims, splits, parses and formats UTF-8 text. White space and digits are handled as code points
 * through the decoder of Utf8.h, while case and searching work on single bytes. The parsers share
 * ParseWhole, and the digit converters share WithDigitsFrom.
 */
#include "engine/base/Strings.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/base/Utf8.h"

namespace dezaz {
namespace {

constexpr char32_t persianZero = U'\u06F0', arabicZero = U'\u0660';

template <class Number>
std::optional<Number> ParseWhole(std::string_view untrimmed) {
    const std::string text = Trim(untrimmed);
    // from_chars takes a minus but no plus, so one plus is skipped here. "+-5" keeps it and
    // therefore fails.
    const char* begin = text.data() + (text.starts_with('+') && !text.starts_with("+-"));
    const char* end = text.data() + text.size();
    Number value{};
    const auto [stop, error] = std::from_chars(begin, end, value);
    // Text left over, as in "12px", fails like a missing or too large number.
    if (error != std::errc{} || stop != end) return std::nullopt;
    return value;
}

char ShiftLetter(char letter, char from, char to) {
    // 'Q' lies 16 places after 'A' and becomes 'q'. Bytes of multi-byte characters are outside
    // both letter ranges.
    return letter >= from && letter < from + 26 ? letter + to - from : letter;
}

std::string ShiftLetters(std::string_view text, char from, char to) {
    std::string result(text);
    for (char& letter : result) letter = ShiftLetter(letter, from, to);
    return result;
}

std::string WithDigitsFrom(std::string_view text, char32_t zero) {
    std::u32string points = DecodeUtf8(text);
    for (char32_t& point : points) {
        for (const char32_t otherZero : {U'0', persianZero, arabicZero}) {
            // A converted digit can match again in a later round, but then maps to itself.
            if (point >= otherZero && point <= otherZero + 9) point = zero + (point - otherZero);
        }
    }
    return EncodeUtf8(points);
}

}  // namespace

std::string Trim(std::string_view text) {
    // In blank text no character moves these, so begin is not below end and the result is empty. "
    // a b " ends with 2 and 5.
    size_t begin = text.size(), end = 0;
    for (size_t position = 0; position < text.size();) {
        const size_t start = position;
        if (IsWhiteSpace(NextCodePoint(text, position))) continue;
        if (start < begin) begin = start;
        end = position;
    }
    return begin < end ? std::string(text.substr(begin, end - begin)) : std::string();
}

bool IsBlank(std::string_view text) {
    return Trim(text).empty();
}
std::string ToLower(std::string_view text) {
    return ShiftLetters(text, 'A', 'a');
}
std::string ToUpper(std::string_view text) {
    return ShiftLetters(text, 'a', 'A');
}
bool Contains(std::string_view text, std::string_view piece) {
    return text.find(piece) != std::string_view::npos;
}

bool EqualsIgnoringCase(std::string_view left, std::string_view right) {
    const auto isSame = [](char one, char other) { return ShiftLetter(one, 'A', 'a') == ShiftLetter(other, 'A', 'a'); };
    // The sizes come first, because std::equal reads as many bytes of right as left has.
    return left.size() == right.size() && std::equal(left.begin(), left.end(), right.begin(), isSame);
}

std::string ReplaceAll(std::string_view text, std::string_view piece, std::string_view replacement) {
    // An empty piece leaves the text unchanged, since Split does not cut at it.
    return Join(Split(text, piece), replacement);
}

std::vector<std::string> Split(std::string_view text, std::string_view separator) {
    std::vector<std::string> pieces;
    // An empty separator would be found at 0 for ever without shortening the text.
    for (size_t found; !separator.empty() && (found = text.find(separator)) != std::string_view::npos;) {
        pieces.emplace_back(text.substr(0, found));
        text.remove_prefix(found + separator.size());
    }
    pieces.emplace_back(text);
    return pieces;
}

std::optional<int> ParseInt(std::string_view text) {
    return ParseWhole<int>(text);
}
std::optional<std::int64_t> ParseLong(std::string_view text) {
    return ParseWhole<std::int64_t>(text);
}

std::optional<double> ParseDouble(std::string_view text) {
    const auto value = ParseWhole<double>(text);
    // from_chars also reads "inf" and "nan", which are refused here.
    return value && std::isfinite(*value) ? value : std::nullopt;
}

std::string ToAsciiDigits(std::string_view text) {
    return WithDigitsFrom(text, U'0');
}
std::string ToPersianDigits(std::string_view text) {
    return WithDigitsFrom(text, persianZero);
}

std::string Padded(std::int64_t number, std::size_t digits) {
    const std::string text = ToText(number);
    // A number that is already long enough stays whole; without min the unsigned difference would
    // wrap round.
    return std::string(digits - std::min(digits, text.size()), '0') + text;
}

std::string PersianNumber(std::int64_t value) {
    std::string digits = std::to_string(value);
    const int first = value < 0;
    // Works from the right so that earlier positions stay valid. The bound keeps a separator from
    // following the minus: -123 gets none, -1234567 gets them at 5 and 2.
    for (int group = static_cast<int>(digits.size()) - 3; group > first; group -= 3) digits.insert(group, "\u066C");
    return ToPersianDigits(digits);
}

std::string Isolate(std::string_view text) {
    // U+2068 takes the direction from the text's first strong character, and U+2069 closes the
    // isolate.
    return "\u2068" + std::string(text) + "\u2069";
}

}  // namespace dezaz
