#pragma once

#include <string>

#include "engine/base/Action.h"

namespace dezaz::meta {

// What the backend is asked about a running classic match. Either callback may be empty.
struct GameplayRequestsAndResponses {
    // Ends the match for a player who is out and wants to leave.
    static void SendKillRequest(const std::string& matchId, const std::string& playerUUID, Action onSuccess,
                                Action onFail);
    static void SendKickRequest(const std::string& matchId, const std::string& playerUUID, Action onSuccess,
                                Action onFail);
};

}  // namespace dezaz::meta
