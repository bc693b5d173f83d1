#pragma once

#include "match/link/contract/VoteResponses.h"
#include "standin/game/rules/GameMasterTools.h"

namespace dezaz::standin::game {

// Those of the defendants who leave by these votes, at a table of that many: none, one, or several who draw lots.
SeatList VotedOut(const std::vector<PlayerVoteDto>& counts, int living);

// The day's votes: for an inquiry, for defendants, and on them.
class Votes {
public:
    Votes(Table& table, Fates& fates, Floor& floor, GameMasterTools& gameMaster)
        : table_(table), fates_(fates), floor_(floor), gameMaster_(gameMaster) {}

    Script Inquiry();
    // Leaves noPlayer when nobody is voted out.
    Script Trial(int& condemned);

private:
    SeatList Candidates() const;
    SeatList Voters() const;
    Script FirstVote(SeatList& defendants);
    Script FirstVoteOn(int candidate, int next);
    void EndCardEffects();
    Script Defence(SeatList defendants);
    Script FinalVote(SeatList defendants, SeatList& leaving);
    Script FinalVoteOn(int defendant, int next, bool isSecret);
    Script Lottery(SeatList participants, int& victim);

    Table& table_;
    Fates& fates_;
    Floor& floor_;
    GameMasterTools& gameMaster_;
    int inquiries_ = 0;
    // Of the running turn, and of the whole final vote.
    SeatList hands_;
    Audience hasVoted_;
};

}  // namespace dezaz::standin::game
