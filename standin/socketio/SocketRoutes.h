#pragma once

#include <map>
#include <string_view>

#include "standin/socketio/SocketSpace.h"

namespace dezaz::standin {

class World;

// What a client emitted.
struct SocketEvent {
    const Socket& socket;
    int playerId = 0;
    // The first argument; null when there is none.
    const JsonNode& data;
};

// A feature's namespace on the stand-ins' Socket.IO server, as a constant at file scope:
//
//   void JoinRoom(World& world, const SocketEvent& event) {
//       world.Sockets("/clan").Join(event.socket.id, event.data["clan_id"].AsString());
//   }
//
//   const SocketRoutes clanSocket("/clan", {{"join_room", JoinRoom}}, {.admits = HasSocketToken});
//
// Only players get in: by their access token, with or without "Bearer ", as the header "authorization", as "token" in
// the query, or as "token" or "authorization" in the namespace's auth object. Others are told "NOT AUTHORIZED".
// Handlers run like those of Routes, one at a time with the world locked. Unknown events are dropped.
// A test that waits for an event holds an OutsideWork, or its clock runs ahead of the network.
struct SocketRoutes {
    using Handlers = std::map<std::string_view, void (*)(World& world, const SocketEvent& event)>;

    struct Hooks {
        // A further check of a player whose token is good.
        bool (*admits)(World& world, const Socket& socket) = nullptr;
        void (*onConnect)(World& world, const Socket& socket) = nullptr;
        // The socket has left the space and its rooms by then.
        void (*onDisconnect)(World& world, const Socket& socket) = nullptr;
    };

    SocketRoutes(std::string_view space, Handlers handlers);
    // Several features may add events to one namespace; the hooks of all of them run.
    SocketRoutes(std::string_view space, Handlers handlers, Hooks hooks);

    static std::vector<const SocketRoutes*> Of(std::string_view space);

    std::string_view space;
    Handlers handlers;
    Hooks hooks;
};

}  // namespace dezaz::standin
