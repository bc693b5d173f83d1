#pragma once

#include "match/link/contract/ChallengeResponses.h"
#include "standin/game/rules/Fates.h"
#include "standin/game/rules/Floor.h"

namespace dezaz::standin::game {

// The day's last speech goes to the highest bidder. Whoever is outbid, or cannot speak in the end, is repaid.
class Auction {
public:
    Auction(Table& table, const Fates& fates, Floor& floor);

    void Open();
    // With the bought speech, unless the match is decided.
    Script Close();

private:
    bool Bid(int seat);
    std::optional<CannotBuySpecialChallengeReason> RefusalFor(int seat) const;
    void Charge(int seat, int coins);

    Table& table_;
    const Fates& fates_;
    Floor& floor_;
    bool isOpen_ = false;
    int owner_ = noPlayer;
    int paid_ = 0;
};

}  // namespace dezaz::standin::game
