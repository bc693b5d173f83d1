#pragma once

#include "match/board/turns/SpeakingTurnPresenter.h"

namespace dezaz::match {

struct DefenseSpeakingTurnResponse;

// The speeches of the players who are on trial.
class PlayerDefendSpeakPresenter final : public SpeakingTurnPresenter {
public:
    explicit PlayerDefendSpeakPresenter(MatchScene& matchScene);

    void Listen(Handlers& handlers) override;

private:
    Task<> Present(DefenseSpeakingTurnResponse message);
    void CatchUp(const DefenseSpeakingTurnResponse& message);
    void CleanTheVoting();
};

}  // namespace dezaz::match
