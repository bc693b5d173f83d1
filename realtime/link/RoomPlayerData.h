#pragma once

#include "realtime/link/PlayerData.h"

namespace dezaz::realtime {

// One player of a match room, as the backend or the lobby describes him.
struct RoomPlayerData {
    std::string profileName;
    std::string avatarId;
    int id = 0;
    std::string uuid;
    std::optional<ClanData> clan;
};

}  // namespace dezaz::realtime
