#pragma once

#include <string_view>
#include <vector>

#include "data/items/EmotePresentationConfig.h"

namespace dezaz::data {

// A configuration asset.
struct EmotePresentationConfigRepository {
    // The name counts in any letter case. Null when there is none.
    std::shared_ptr<const EmotePresentationConfig> FindEmotePresentationConfig(std::string_view emoteName) const;
    const Sprite& GetDefaultSprite() const { return defaultSprite; }

    Sprite defaultSprite;
    std::vector<std::shared_ptr<const EmotePresentationConfig>> emotePresentationConfigs;
};

// The one that both kinds of match, and the rooms, use.
std::shared_ptr<const EmotePresentationConfigRepository> EmoteConfigs();

}  // namespace dezaz::data
