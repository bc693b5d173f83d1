#pragma once

#include "data/assets/PlayerGoldenNameThemeReader.h"

// Both give the empty text for a player without a theme.
namespace dezaz::data::ProfileThemeReader {

using PlayerGoldenNameThemeReader::ReadThemeName;

// From any reply that describes a player.
inline std::string ReadThemeNameFrom(const JsonNode& response) {
    return ReadThemeName(response[PlayerGoldenNameThemeReader::ProfileThemeKey]);
}

}  // namespace dezaz::data::ProfileThemeReader
