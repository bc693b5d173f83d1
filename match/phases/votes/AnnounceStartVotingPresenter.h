#pragma once

#include "match/link/contract/Response.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

// Announces the steps of the day's vote.
class AnnounceStartVotingPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

    // No message of the server leads to these two; they are for the developers' tools.
    void AnnounceDefenseSpeech();
    void PresentTitle(int playerLogicalId);

private:
    Task<> AnnounceFirstVote();
    void OpenVote();
    Task<> AnnounceMidDaySleep();
};

}  // namespace dezaz::match
