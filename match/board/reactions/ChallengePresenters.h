#pragma once

#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

struct ChallengeAcceptResponse;
struct ChallengeDemandResponse;
struct DayPlayerSpeakingResponse;

// A press asks the speaker for a challenge, and hides the button.
void ShowChallengeButton(MatchScene& scene, bool isVisible);

// Shows who has asked the speaker for a challenge, and whom he has given it to. The server decides who may.
class PlayerChallengePresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;

    void Listen(Handlers& handlers) override;

private:
    void ShowDemand(const ChallengeDemandResponse& demand);
    void ShowAcceptance(const ChallengeAcceptResponse& acceptance);
};

// For the developer tools: offers the challenge in another player's turn, whatever the server has allowed.
class ChallengeRequestPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;

    void Present(const DayPlayerSpeakingResponse& message);
};

}  // namespace dezaz::match
