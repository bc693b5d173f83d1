#pragma once

#include <vector>

#include "engine/base/DateTime.h"
#include "engine/json/JsonNode.h"

namespace dezaz::standin {

class World;

// A stretch of time over which a board counts. The scores are read from the books of the matches.
struct BoardPeriod {
    // The one that holds the present, or so many after it.
    static BoardPeriod OfLength(const World& world, int days, int offset = 0);
    // Periods of one length are numbered from 1970.
    int Number() const { return static_cast<int>(start / seconds); }
    BoardPeriod Previous() const { return {start - seconds, seconds}; }

    std::int64_t start = 0;
    int seconds = 0;
};

enum class BoardScore { Cups, Stars, AllCups };

// An event is a week; its board's id is this and the week's number.
inline constexpr int firstEventBoardId = 1000;

// The ids of the player's matches that ended in the period. For stars only an event's matches count.
std::vector<std::string> MatchesIn(World& world, int playerId, BoardPeriod period, BoardScore score);
// Public profiles with "rank" and "score", the best first. Nobody is listed without a score.
std::vector<JsonNode> RankPlayers(World& world, BoardPeriod period, BoardScore score);

}  // namespace dezaz::standin
