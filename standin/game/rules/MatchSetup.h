#pragma once

#include <map>
#include <optional>

#include "match/link/contract/EndResponses.h"
#include "match/link/contract/LastMoveCardType.h"
#include "match/link/contract/Profile.h"

namespace dezaz::standin::game {

using namespace match;

inline constexpr int smallestTable = 6;
inline constexpr int largestTable = 11;

struct Participant {
    Profile profile;
    bool isHuman = false;
    // None leaves it to the deal.
    RoleType forcedRole = RoleType::None;
};

struct MatchSetup {
    std::string matchId = zeroGuid;
    std::uint64_t seed = 0;
    // By seat.
    std::vector<Participant> players;
    std::optional<Participant> gameMaster;
    // Drawn first, in this order.
    std::vector<LastMoveCardType> forcedCards;
    // Divides every length.
    double pace = 1;
    bool obeysCheats = false;
};

struct SeatResult {
    int seat = 0;
    RoleType role = RoleType::None;
    bool hasWon = false;
    // Kicked, or away for too long.
    bool wasRemoved = false;
    std::vector<std::string> acts;
    // His rating of the game master; 0 for none.
    int score = 0;
};

// Where a match's money goes. This one makes it up.
class Books {
public:
    virtual ~Books() = default;

    virtual void Open() {}
    virtual int Coins(int /*seat*/) { return 1000; }
    // A negative amount gives coins back.
    virtual void Charge(int /*seat*/, int /*coins*/) {}
    virtual std::map<int, MatchRewards> Settle(const std::vector<SeatResult>& /*results*/) { return {}; }
    virtual void Cancel() {}
};

}  // namespace dezaz::standin::game
