#pragma once

#include <string>

#include "engine/json/JsonNode.h"

namespace dezaz::data::PlayerGoldenNameThemeReader {

inline constexpr const char* ProfileThemeKey = "profile_theme";

// A theme arrives as a text, as an object with a name or slug, nested under its key, or as a list of these.
// Empty when the value names none.
std::string ReadThemeName(const JsonNode& token);

}  // namespace dezaz::data::PlayerGoldenNameThemeReader
