#pragma once

#include "foundation/app/GameEvent.h"

namespace dezaz::match {

struct GameServerSocketConnected final : foundation::GameEvent {};
struct GameServerSocketFailedToConnecte final : foundation::GameEvent {};

struct GameServerSocketDisconnected final : foundation::GameEvent {
    explicit GameServerSocketDisconnected(bool wasAsked) : wasAsked(wasAsked) {}
    // The client itself has closed the link.
    bool wasAsked;
};

// The server has a match for this player. Its scene loads next.
struct ReceivedMatchMadeFromGameServer final : foundation::GameEvent {};
// The match has started, or was found running.
struct StartHealthCheckEvent final : foundation::GameEvent {};
struct PongReceivedEvent final : foundation::GameEvent {};

struct ApplicationPausedOnMatchmaking final : foundation::GameEvent {
    explicit ApplicationPausedOnMatchmaking(bool isPaused) : isPaused(isPaused) {}
    bool isPaused;
};

}  // namespace dezaz::match
