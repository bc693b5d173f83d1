#pragma once

#include <vector>

#include "engine/async/Task.h"
#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

struct GameMasterInstantEliminationResponse;
struct GameMasterNightEliminationResponse;

// The game master's kicks. After one on the spot the players are asked whether it was fair.
class GameMasterEliminationPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;
    void Listen(Handlers& handlers) override;

private:
    Task<> KickAtOnce(GameMasterInstantEliminationResponse kick);
    Task<> KickInTheMorning(GameMasterNightEliminationResponse kick);
    void CatchUpWith(const std::vector<int>& dead);
    void CacheDeadPlayer(int id);
    Task<> OpenPoll(int playerId);
    void ReportGameMaster(int reason);
};

}  // namespace dezaz::match
