#pragma once

#include "classic/model/Choices.h"
#include "classic/model/SeatMap.h"
#include "engine/reflect/Reflected.h"

namespace dezaz::classic {

// How many yes votes each player has cast in the initial votes of the whole match.
class PlayerVoteTracker {
public:
    void AddVote(const InitialVote& voteRecord);
    int GetVoteCount(int playerId) const;
    // In the order of their first yes.
    Seats GetPlayersWhoVoted() const;

private:
    REFLECTED(PlayerVoteTracker)

    SeatMap<int> votesCastByPlayer;
};

}  // namespace dezaz::classic
