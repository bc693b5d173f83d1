#pragma once

#include "classic/model/PlayerData.h"

namespace dezaz::meta {

// One player of a match room, as the backend or the lobby describes him.
struct RoomPlayerData {
    std::string profileName;
    std::string avatarId;
    int id = 0;
    std::string uuid;
    std::optional<classic::ClanData> clan;
};

}  // namespace dezaz::meta
