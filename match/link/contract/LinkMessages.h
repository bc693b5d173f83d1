#pragma once

#include "match/link/contract/Response.h"

namespace dezaz::match {

// What client and server say about the link itself. All of it travels without an envelope.

enum class MatchState { Canceled = -1, WaitingForStart = 0, Started = 1, Finished = 2, TryingToStartGame = 3 };
enum class MatchSource { MatchMaker = 0, ZezuvEvi = 1 };

// The data of the connection request.
struct AuthInfo {
    std::string authToken;
};

struct ClientMatchToken {
    std::string matchId = zeroGuid;
    // This client's id in that match.
    std::string token = zeroGuid;
};

// Asks for the match, at first and after a lost link.
struct JoinToRoomRequest {
    std::string matchId = zeroGuid;
    std::string jointClient = zeroGuid;
    std::string VoiceChatId;
};

struct MatchData {
    std::string matchType;
    int matchPlayersCount = 0;
    std::string godGuid = zeroGuid;
    std::string matchGuid = zeroGuid;
    MatchState matchState = MatchState::WaitingForStart;
    DateTime startTime;
    MatchSource matchSource = MatchSource::MatchMaker;
    std::string roomId;
};

struct QueryForRunningMatches {
    std::string clientId = zeroGuid;
};

struct RunningMatchesResponse {
    std::string clientId = zeroGuid;
    std::vector<MatchData> runningMatches;
};

struct Ping {
    std::string MatchId = zeroGuid;
    std::string ClientId = zeroGuid;
};

struct Pong : Response {};

struct FakeJoinedMatchMaking {
    std::string id;
};

struct FakeMatchMade {
    std::string matchId;
};

}  // namespace dezaz::match
