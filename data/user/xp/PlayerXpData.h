#pragma once

#include <optional>

#include "engine/json/JsonNode.h"

namespace dezaz::data {

struct NextXpLevel {
    int Id = 0;
    int Index = 0;
    JsonNode XpReward;
    int StartXp = 0;
};

struct XpLevelRecord {
    int Id = 0;
    int Index = 0;
    int StartXp = 0;
    std::optional<NextXpLevel> NextXpLevel;
};

// The player's experience, as his profile carries it.
struct PlayerXpData {
    std::optional<XpLevelRecord> XpLevel;
    int CurrentXp = 0;
};

}  // namespace dezaz::data
