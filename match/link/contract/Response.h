#pragma once

#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "match/link/contract/Guid.h"

namespace dezaz::match {

// The records of this folder are the game server's messages. Their names, and those of their members, are wire
// format. A player is named by his logical id, which is his seat from 0; texts show it plus one. Times are UTC.

inline constexpr int gameMasterId = 11;
inline constexpr int noPlayer = -1;

struct Response {
    std::string MatchId = zeroGuid;
};

struct Currency {
    std::string name;
    int amount = 0;
};

// A prompt to choose one of some players.
struct TargetedAbilityResponse : Response {
    std::vector<int> AvailablePlayers;
};

struct PlayerTurnDto {
    int CurrentTurn = 0;
    int NextTurn = 0;
    DateTime TurnStartTime;
    DateTime TurnEndTime;
};

}  // namespace dezaz::match
