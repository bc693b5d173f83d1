#pragma once

#include <functional>
#include <set>
#include <string>

#include "standin/game/GameSettings.h"

namespace dezaz::standin {
class World;
}

namespace dezaz::standin::game {

struct MatchOrder {
    // A GUID.
    std::string matchId;
    int typeId = 0;
    // Accounts, eleven at most. Computer players act for the sample players among them, and fill the free seats.
    std::vector<int> playerIds;
    // 0 for none; a type that has a game master then gets a computer player.
    int gameMasterId = 0;
    // Empty unless a room starts the match. The room has then taken the fees.
    std::string roomId;
    // Runs once, with the world locked, at the finish or when the match is cancelled.
    std::function<void(World& world, bool wasPlayed)> onEnd;
};

// Where the backend's routes meet the game server. Its people get their match tokens within a frame of an order:
//
//   world.Memory<game::GameDesk>().orders.push_back({.matchId = NewUuid(), .typeId = 7, .playerIds = ready});
struct GameDesk {
    std::vector<MatchOrder> orders;
    GameSettings settings;
    // The accounts that hold a seat in a match which has not finished.
    std::set<int> playing;
};

// A sample player who is none of those.
int FreeComputerPlayer(const std::vector<int>& taken, std::uint64_t draw);

}  // namespace dezaz::standin::game
