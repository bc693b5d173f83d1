#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/json/JsonNode.h"

namespace dezaz::shop::packages {

// The shop's texts by key, in any letter case. A key without a text gives an empty one.
class TextProvider {
public:
    // With the built-in texts.
    TextProvider();
    // With the Persian texts of a configuration's "languages", else those of the player's language, else the built-in.
    explicit TextProvider(const JsonNode& languages);

    std::string GetText(std::string_view identifier) const;

private:
    std::map<std::string, std::string> texts_;
};

// From the texts that the shop's configuration has brought.
std::string TextOf(std::string_view key);

}  // namespace dezaz::shop::packages
