/*
 * Converts between UTF-8 and code points and measures text in UTF-16 units. All decoding goes
 * through NextCodePoint, which turns malformed bytes into the replacement character and still
 * moves on, so the loops over a text come to an end. AppendUtf8 is its counterpart for writing.
 */
#include "engine/base/Utf8.h"

namespace dezaz {
namespace {

// Indexed by length in bytes. C0 80 decodes to 0, below 0x80, and is refused as overlong.
constexpr char32_t smallestOfLength[] = {0, 0, 0x80, 0x800, 0x10000};

bool IsScalar(char32_t point) {
    return point <= 0x10FFFF && (point < 0xD800 || point > 0xDFFF);
}
size_t Utf16Units(char32_t point) {
    return point > 0xFFFF ? 2 : 1;
}

}  // namespace

char32_t NextCodePoint(std::string_view text, size_t& position) {
    // Needs position < text.size(). A malformed sequence uses up just this one byte, so reading
    // resumes at the next.
    const size_t start = position++;
    const auto lead = static_cast<unsigned char>(text[start]);
    if (lead < 0x80) return lead;
    const size_t length = lead >= 0xF8 ? 0 : lead >= 0xF0 ? 4 : lead >= 0xE0 ? 3 : lead >= 0xC0 ? 2 : 0;
    if (length == 0 || start + length > text.size()) return replacementCharacter;
    // Drops the length bits of the lead byte: for length 2 the mask is 0x1F.
    char32_t point = lead & (0x7F >> length);
    for (const char next : text.substr(start + 1, length - 1)) {
        if ((next & 0xC0) != 0x80) return replacementCharacter;
        point = point << 6 | (next & 0x3F);
    }
    if (point < smallestOfLength[length] || !IsScalar(point)) return replacementCharacter;
    position = start + length;
    return point;
}

void AppendUtf8(std::string& text, char32_t point) {
    if (!IsScalar(point)) point = replacementCharacter;
    if (point < 0x80) return text.push_back(static_cast<char>(point));
    int following = point < 0x800 ? 1 : point < 0x10000 ? 2 : 3;
    // The shift leaves the length bits in the low byte: 0xC0, 0xE0 or 0xF0. U+20AC has following =
    // 2 and becomes E2 82 AC.
    text.push_back(static_cast<char>(0xFF80 >> following | point >> 6 * following));
    while (following-- > 0) text.push_back(static_cast<char>(0x80 | (point >> 6 * following & 0x3F)));
}

std::u32string DecodeUtf8(std::string_view text) {
    std::u32string points;
    for (size_t position = 0; position < text.size();) points += NextCodePoint(text, position);
    return points;
}

std::string EncodeUtf8(std::u32string_view points) {
    std::string text;
    for (const char32_t point : points) AppendUtf8(text, point);
    return text;
}

size_t Utf16Length(std::string_view text) {
    size_t length = 0;
    for (size_t position = 0; position < text.size();) length += Utf16Units(NextCodePoint(text, position));
    return length;
}

std::string_view TruncateUtf16(std::string_view text, size_t length) {
    for (size_t position = 0, used = 0; position < text.size();) {
        const size_t start = position;
        used += Utf16Units(NextCodePoint(text, position));
        // Cuts before the character that does not fit, never inside a surrogate pair: "a" and
        // U+1F600 cut to 2 units leave "a".
        if (used > length) return text.substr(0, start);
    }
    return text;
}

bool IsWhiteSpace(char32_t point) {
    constexpr std::u32string_view others = U" \x85\u00A0\u1680\u2028\u2029\u202F\u205F\u3000";
    return (point >= 9 && point <= 13) || (point >= 0x2000 && point <= 0x200A) || others.find(point) != others.npos;
}

}  // namespace dezaz
