/*
 * Searches a JSON value depth first and returns the first text in it that is not empty.
 */
#include "data/assets/PlayerGoldenNameThemeReader.h"

namespace dezaz::data::PlayerGoldenNameThemeReader {

std::string ReadThemeName(const JsonNode& token) {
    if (token.IsObject()) {
        // The order decides when several keys are filled. An empty text does not end the search:
        // with name "" and slug "gold" the result is "gold".
        for (const char* key : {ProfileThemeKey, "name", "slug"}) {
            if (std::string name = ReadThemeName(token[key]); !name.empty()) return name;
        }
    }
    for (const JsonNode& element : token.Items()) {
        if (std::string name = ReadThemeName(element); !name.empty()) return name;
    }
    return token.AsString();
}

}  // namespace dezaz::data::PlayerGoldenNameThemeReader
