/*
 * Leads the table through the turns of the defence and the elimination vote. Each turn clears the
 * last one's views, names and highlights the player voted on, starts his timer and offers the
 * voting button if voting is open to this player. Votes that arrive raise hands at the seats, and
 * defendants get a hammer. The player of the current turn is kept in voteeId_, through which the
 * marks are taken off when time runs out or the next turn starts.
 */
#include "match/phases/votes/VotingTurnPresenter.h"

#include "engine/base/Lists.h"
#include "match/assets/AuthoredAssets.h"
#include "match/board/seats/PlayerTimerView.h"
#include "match/board/seats/SeatFigures.h"
#include "match/board/seats/Seats.h"
#include "match/link/contract/DayRequests.h"

namespace dezaz::match {

// Registers one kind of turn for both cases. A live turn is shown at once; one that is caught up
// on is shown only if its end has not passed.
template <class Turn>
void VotingTurnPresenter::FollowTurns(Handlers& handlers, void (VotingTurnPresenter::*show)(const Turn&)) {
    handlers.Live<Turn>(show).template CatchUp<Turn>([this, show](const Turn& turn) {
        // A turn that is over still takes away the hands that were raised before it.
        turn.TurnDto.TurnEndTime < MatchScene::Now() ? Clean({VotingTurnState}) : (this->*show)(turn);
    });
}

void VotingTurnPresenter::Listen(Handlers& handlers) {
    using Defendants = VoteDefendantIndicatorResponse;
    FollowTurns(handlers, &VotingTurnPresenter::ShowDefenseTurn);
    FollowTurns(handlers, &VotingTurnPresenter::ShowEliminationTurn);
    handlers
        .CatchUp<VoteDemandResponse>([this](const VoteDemandResponse& vote) {
            for (int id : vote.PreviousVoters) RaiseHand(id, VotingTurnState);
        })
        .Both<VoteDemandResponse>(&VotingTurnPresenter::CountVote)
        .CatchUp<Defendants>([this](const Defendants& defendants) {
            for (int id : defendants.PreviousDefendants) ShowHammer(id);
        })
        .Both<Defendants>([this](const Defendants& defendants) { ShowHammer(defendants.LastDefendantId); });
}

void VotingTurnPresenter::ShowDefenseTurn(const DefenseVotePlayerTurnResponse& turn) {
    const int candidate = turn.TurnDto.CurrentTurn;
    // Has to come before the new marks, because the highlight and the button are registered under
    // this same state and would be cleaned with the old ones.
    Clean({VotingTurnState});
    Header().SetTitle(Format("رای‌گیری برای بازیکن {0}", SeatNumber(candidate)));
    MarkVotee(turn.TurnDto, [this] { HideMyVote(); });
    // A player cannot vote to put himself on defence, so he gets no button during his own turn.
    if (!turn.IsVoteAvailable || candidate == Me()) return HideMyVote();
    OfferMyVote({VotingTurnState, MyVoteOptionState},
                [this, candidate] { scene.Send(DefenseVoteDemandRequest{{}, candidate}); });
}

void VotingTurnPresenter::ShowEliminationTurn(const NormalEliminationVotePlayerTurnResponse& turn) {
    Clean({GameMasterModeMessagesState, PlayerDefendSpeakState, DaySpeakingState, VotingTurnState});
    Header().SetTitle(Format("رای گیری برای بازیکن {0}", SeatNumber(turn.TurnDto.CurrentTurn)));
    MarkVotee(turn.TurnDto, {});
    if (!turn.IsVoteAvailable) return HideMyVote();
    // Unlike the defence request, this one is sent without naming the candidate.
    OfferMyVote({VotingTurnState, MyVoteOptionState}, [this] { scene.Send(NormalEliminationVoteDemandRequest{}); });
}

void VotingTurnPresenter::MarkVotee(const PlayerTurnDto& turn, Action onTimeUp) {
    // Hiding the ring before also calls off its end, which would otherwise unmark the new player.
    UnmarkVotee();
    // Set after the old marks are off, since UnmarkVotee reads this field to find whom to unmark
    // and then empties it.
    voteeId_ = turn.CurrentTurn;
    if (auto* highlight = Table().GetOrCreate<PlayerHighlightView>(voteeId_)) {
        highlight->SetPlayerHighlightAsset(
            scene.Assets<PlayerHighlightAssetContainer>().GetAsset(PlayerHighLightAssetIdentifier::Yellow));
        highlight->ShowHightlight();
        scene.Ui().RegisterViewToGetClean(VotingTurnState, highlight);
    }
    // When the timer ends, the marks go first and then the turn's own action runs. The defence
    // vote uses it to hide the button; the elimination vote passes an empty one.
    const auto endTurn = Bind(this, [this, onTimeUp = std::move(onTimeUp)] {
        UnmarkVotee();
        Call(onTimeUp);
    });
    scene.Get<PlayerTimerViewManager>().StartPlayerTimer(turn.TurnStartTime, turn.TurnEndTime, voteeId_, endTurn);
}

void VotingTurnPresenter::UnmarkVotee() {
    // Reads and empties the field in one step, so a later call no longer points at a player whose
    // turn is over.
    const int id = std::exchange(voteeId_, noPlayer);
    scene.Get<PlayerTimerViewManager>().HidePlayerTimer(id);
    if (auto* highlight = Table().Find<PlayerHighlightView>(id)) highlight->HideHightlight();
}

void VotingTurnPresenter::CountVote(const VoteDemandResponse& vote) {
    Clean({PlayerDefendSpeakState});
    RaiseHand(vote.LastVoterId, VotingTurnState);
    // The list of earlier voters matters on catching up: if 2 and 5 voted before and 7 voted last,
    // player 5 must lose his button although the last vote is not his.
    if (vote.LastVoterId == Me() || Contains(vote.PreviousVoters, Me()) || !MayVote()) HideMyVote();
}

void VotingTurnPresenter::ShowHammer(int defendantId) {
    if (auto* hammer = Table().GetOrCreate<ProsecutionHammerView>(defendantId)) {
        hammer->Show();
        // Registered under ProsecutionState and not under the turn's state, so the hammers stay
        // while the turns change. The presenter of the elimination result cleans that state.
        scene.Ui().RegisterViewToGetClean(ProsecutionState, hammer);
    }
}

}  // namespace dezaz::match
