#pragma once

#include <vector>

#include "rooms/domain/RoomEnums.h"

namespace dezaz::rooms {

// What a member may do in a lobby.
struct RoomAccessProfile {
    // An owner has his rights whatever his role.
    static RoomAccessProfile Create(RoleType role, bool isOwner);
    bool Can(RoomActionType action) const;

    RoleType Role = RoleType::Spectator;
    std::vector<RoomActionType> AllowedActions;
};

}  // namespace dezaz::rooms
