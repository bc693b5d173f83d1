#pragma once

#include "match/link/contract/VoteResponses.h"
#include "match/phases/votes/VotePresenter.h"

namespace dezaz::match {

// The turns of the day's two votes: the first makes defendants, the second sends one of them away.
class VotingTurnPresenter final : public VotePresenter {
public:
    using VotePresenter::VotePresenter;

    void Listen(Handlers& handlers) override;

private:
    template <class Turn>
    void FollowTurns(Handlers& handlers, void (VotingTurnPresenter::*show)(const Turn&));
    void ShowDefenseTurn(const DefenseVotePlayerTurnResponse& turn);
    void ShowEliminationTurn(const NormalEliminationVotePlayerTurnResponse& turn);
    void MarkVotee(const PlayerTurnDto& turn, Action onTimeUp);
    void UnmarkVotee();
    void CountVote(const VoteDemandResponse& vote);
    void ShowHammer(int defendantId);

    int voteeId_ = noPlayer;
};

}  // namespace dezaz::match
