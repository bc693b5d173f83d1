#pragma once

#include "match/link/contract/ChaosResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

// The last three speak all at once, and then each shakes the hand of the one he trusts.
class ChaosPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    Task<> Announce(ChaosStartedAnnouncementResponse chaos);
    void CatchUp(const ChaosStartedAnnouncementResponse& chaos);
    int BeginRound();
    Task<> LetThemSpeak(ChaosStartedAnnouncementResponse chaos, int round);
    void ShowSpeaker(int playerId, const ChaosStartedAnnouncementResponse& chaos);
    void EndSpeaking();
    void AskForHandshake(const ChaosHandshakingResponse& prompt);
    void ShowPick(const ChaosHandshakeSelectResponse& pick);
    void ShowOutcome(const ChaosHandshakingResultResponse& outcome);

    // Counts on when a speaking round begins or ends, so that what still waits for an older one gives up.
    int round_ = 0;
};

}  // namespace dezaz::match
