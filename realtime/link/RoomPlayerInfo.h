#pragma once

#include <vector>

#include "realtime/link/PlayerData.h"

namespace dezaz {
class JsonNode;
}

namespace dezaz::realtime {

enum class GameScenario { Group, Default };

// The description of a friendly room.
struct CustomMatchData {
    JsonNode ToJson() const;

    GameScenario scenario = GameScenario::Default;
    int roomSize = 0;
    // The roles by their numbers, as they are sent.
    std::optional<std::vector<int>> availableRoles;
};

// One member of a friendly lobby.
struct RoomPlayerInfo {
    JsonNode ToJson() const;
    bool operator==(const RoomPlayerInfo& other) const;

    std::string uuid;
    int id = 0;
    std::string playerName;
    std::string avatarId;
    // He created the room; the host of the match may be somebody else.
    bool isHost = false;
    bool isPlayerReady = false;
    std::optional<ClanData> clanData;
};

}  // namespace dezaz::realtime
