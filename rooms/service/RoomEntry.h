#pragma once

#include "rooms/domain/RoomPorts.h"
#include "rooms/rest/ZezuvEviApi.h"

namespace dezaz::rooms {

// What must be connected before a lobby opens. Its tasks fail when a server cannot be reached.
struct RoomEntry {
    Task<> ConnectGameServer() const;
    // Also drops what the client has kept of an earlier room.
    static Task<> JoinChannel(RoomEntry entry, std::string roomId);
    static Task<> Enter(RoomEntry entry, std::string roomId);

    std::shared_ptr<ZezuvEviApi> api;
    std::shared_ptr<ZezuvEviRealtimeConnection> connection;
    std::shared_ptr<GameServerConnection> gameServer;
};

}  // namespace dezaz::rooms
