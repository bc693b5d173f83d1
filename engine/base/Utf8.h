#pragma once

#include <string>
#include <string_view>

namespace dezaz {

inline constexpr char32_t replacementCharacter = U'\uFFFD';

// Reads the code point at position and moves past it. A broken byte gives the replacement character.
char32_t NextCodePoint(std::string_view text, size_t& position);
void AppendUtf8(std::string& text, char32_t point);

std::u32string DecodeUtf8(std::string_view text);
std::string EncodeUtf8(std::u32string_view points);

// The length as servers count it in their limits.
size_t Utf16Length(std::string_view text);
// The longest start of the text within that length; never half a character.
std::string_view TruncateUtf16(std::string_view text, size_t length);

bool IsWhiteSpace(char32_t point);

}  // namespace dezaz
