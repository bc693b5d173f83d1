#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace dezaz {

// Standard Base64 with padding. Reading skips white space and refuses anything else that is out of place.
std::string ToBase64(std::string_view bytes);
std::optional<std::string> FromBase64(std::string_view text);

// The form for addresses and web tokens: "-" and "_" for "+" and "/", no padding.
std::string ToBase64Url(std::string_view bytes);
std::optional<std::string> FromBase64Url(std::string_view text);

// Written in lower case, read in either.
std::string ToHex(std::string_view bytes);
std::optional<std::string> FromHex(std::string_view text);

}  // namespace dezaz
