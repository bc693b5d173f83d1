#pragma once

#include <string>

#include "foundation/app/GameEvent.h"

namespace dezaz::match {

// The player wants a server-run match.
struct StartServerAuthoritativeMatchmakingEvent final : foundation::GameEvent {
    StartServerAuthoritativeMatchmakingEvent(std::string matchType, std::string playerType)
        : MatchType(std::move(matchType)), PlayerType(std::move(playerType)) {}

    std::string MatchType;
    // "player" or "god".
    std::string PlayerType;
};

}  // namespace dezaz::match
