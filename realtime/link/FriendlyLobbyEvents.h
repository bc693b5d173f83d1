/*
 * Gives the happenings of a friendly lobby event types of their own; the type itself is the
 * message, and apart from OnPlayerLeftLobby none adds data.
 */
#pragma once

#include <string>

#include "foundation/app/GameEvent.h"

namespace dezaz::realtime {

struct OnLobbyCreatedEvent final : foundation::GameEvent {};
struct OnCanJoinToLobbyEvent final : foundation::GameEvent {};
struct OnLobbyIsFull final : foundation::GameEvent {};
struct OnLobbyNotFound final : foundation::GameEvent {};
struct OnLobbyConnectionProblem final : foundation::GameEvent {};
struct OnInLobbyPlayersUpdated final : foundation::GameEvent {};
struct OnStartMatch final : foundation::GameEvent {};
// The owner has left.
struct OnLobbyClosedEvent final : foundation::GameEvent {};
// The lobby's time is over.
struct OnMatchTerminateEvent final : foundation::GameEvent {};

struct OnPlayerLeftLobby final : foundation::GameEvent {
    // Inside the initializer's parentheses username is the parameter, before them the member.
    explicit OnPlayerLeftLobby(std::string username) : username(std::move(username)) {}

    std::string username;
};

}  // namespace dezaz::realtime
