/*
 * Tallies yes votes by voter in a map that gains an entry with a player's first yes, so someone
 * who only voted otherwise is absent from it and counts as zero.
 */
#include "classic/xp/PlayerVoteTracker.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(PlayerVoteTracker, votesCastByPlayer)

void PlayerVoteTracker::AddVote(const InitialVote& voteRecord) {
    if (voteRecord.vote == yesVote) ++votesCastByPlayer[voteRecord.voter];
}

int PlayerVoteTracker::GetVoteCount(int playerId) const {
    const int* count = votesCastByPlayer.Find(playerId);
    return count ? *count : 0;
}

Seats PlayerVoteTracker::GetPlayersWhoVoted() const {
    Seats voters;
    for (const auto& [voter, count] : votesCastByPlayer) voters.push_back(voter);
    return voters;
}

}  // namespace dezaz::classic
