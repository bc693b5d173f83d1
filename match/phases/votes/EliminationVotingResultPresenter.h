#pragma once

#include "match/link/contract/VoteResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

// The final vote's counts, one seat after the other.
class EliminationVotingResultPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    Task<> Announce(NormalEliminationVoteResultResponse result);
    void CatchUp(const NormalEliminationVoteResultResponse& result);
    Task<> ShowCount(const PlayerVoteDto& votes, TitleTicket ticket);
};

}  // namespace dezaz::match
