#pragma once

#include "standin/game/rules/Auction.h"
#include "standin/game/rules/GameMasterTools.h"

namespace dezaz::standin::game {

// The rounds of speeches, with the challenges between them.
class Speeches {
public:
    Speeches(Table& table, Fates& fates, Floor& floor, GameMasterTools& gameMaster);

    Script BlindDay();
    Script Day();

private:
    bool CanSpeak(int seat) const;
    // Round the table from that seat, with those who are cut off: they may be back in time.
    SeatList OrderFrom(int first) const;
    Script Speak(int speaker, int next);
    Script Challenge(int next);
    void TakeChallenges(int speaker);

    Table& table_;
    Fates& fates_;
    Floor& floor_;
    GameMasterTools& gameMaster_;
    Auction auction_;
    Audience hasChallenged_;
    Audience asking_;
    int challenger_ = noPlayer;
};

}  // namespace dezaz::standin::game
