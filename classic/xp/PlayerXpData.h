#pragma once

#include <optional>

#include "engine/json/JsonNode.h"

namespace dezaz::classic {

struct NextXpLevel {
    int Id = 0;
    int Index = 0;
    JsonNode XpReward;
    int StartXp = 0;
};

struct XpLevel {
    int Id = 0;
    int Index = 0;
    int StartXp = 0;
    std::optional<classic::NextXpLevel> NextXpLevel;
};

// The player's experience, as his profile carries it.
struct PlayerXpData {
    std::optional<classic::XpLevel> XpLevel;
    int CurrentXp = 0;
};

}  // namespace dezaz::classic
