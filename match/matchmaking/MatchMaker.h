#pragma once

#include <string>

#include "engine/async/Task.h"

namespace dezaz::match {

// Puts the player into the search for a server-run match. The match itself comes over the link to the game server.
class MatchMaker {
public:
    virtual ~MatchMaker() = default;

    // The player is a "player" or the "god" of the match. Whatever goes wrong is told to him; the tasks do not fail.
    virtual Task<> Join(std::string matchType, std::string userInGameType) = 0;
    virtual Task<> Leave() = 0;
    virtual bool IsInMatchmaking() const = 0;
    virtual bool IsConnected() const = 0;
};

}  // namespace dezaz::match
