#pragma once

#include "standin/game/GameDesk.h"
#include "standin/game/rules/MatchSetup.h"

namespace dezaz::standin {
class Backend;
}

namespace dezaz::standin::game {

// Keeps one match's money in the backend. A computer player's coins stay made up.
class BackendBooks final : public Books {
public:
    // The accounts by seat.
    BackendBooks(Backend& backend, const MatchOrder& order, const std::map<int, int>& accounts)
        : backend_(backend), order_(order), accounts_(accounts) {}

    void Open() override;
    int Coins(int seat) override;
    void Charge(int seat, int coins) override;
    std::map<int, MatchRewards> Settle(const std::vector<SeatResult>& results) override;
    void Cancel() override;

private:
    void End(World& world, bool wasPlayed);

    Backend& backend_;
    const MatchOrder& order_;
    const std::map<int, int>& accounts_;
    // By account.
    std::map<int, int> spentOnBids_;
    bool hasEnded_ = false;
};

// As the table shows him, with the things that he has chosen to show.
Profile ProfileOf(World& world, int playerId);

}  // namespace dezaz::standin::game
