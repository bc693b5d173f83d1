#pragma once

#include <string>
#include <vector>

#include "engine/async/Task.h"
#include "engine/json/JsonNode.h"

namespace dezaz::match {

struct JoinMatchMakingResponse {
    // The lobby's uuid, which becomes the match's id.
    std::string ticket;
    std::vector<std::string> playersId;
    std::vector<std::string> player;
    std::string myId;
    // "god" for the game master of the coming match.
    std::string userLabel;
};

struct AlreadyInMatchException : Error {
    AlreadyInMatchException() : Error("The player is in a match already") {}
};

// These tell their replies apart by status, and neither renew a token nor show an error. A reply that is not the
// expected one fails the task.
namespace MatchMakingRequests {

// -1 when the reply has none. Also stores the most experience that the type gives.
Task<int> GetMatchTypeId(std::string matchTypeName);
Task<JoinMatchMakingResponse> Join(std::string userInGameType, int matchTypeId, int minimumMatchmakerVersion);
Task<> Leave(int matchTypeId);
// Who waits with the player.
Task<std::vector<std::string>> GetMatchInfo();

}  // namespace MatchMakingRequests

// Empty for what is no list.
std::vector<std::string> PlayerList(const JsonNode& list);

}  // namespace dezaz::match
