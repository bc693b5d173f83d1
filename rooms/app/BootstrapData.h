#pragma once

#include "rooms/domain/RoomValues.h"

namespace dezaz::rooms {

// Who the player is and where the servers are.
struct BootstrapData {
    static BootstrapData FromStore();

    std::string ApiAddress;
    std::string AccessToken;
    AuthenticatedPlayerContext Player;
    std::string ZezuvEviSocketUrl;
    std::string GameServerHost;
    int GameServerPort = 0;
};

}  // namespace dezaz::rooms
