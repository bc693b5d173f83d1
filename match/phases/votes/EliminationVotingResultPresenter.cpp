/*
 * Shows how many votes each seat got in the elimination vote, both in the header and on a view at
 * the seat. Live results go up one after the other behind a banner, and a title ticket stops the
 * sequence once another phase has taken the header. Results that are caught up on go through the
 * same per-seat step without banner or pauses.
 */
#include "match/phases/votes/EliminationVotingResultPresenter.h"

#include "engine/async/Waits.h"
#include "engine/base/Strings.h"
#include "match/board/seats/Seats.h"
#include "match/board/votes/VoteViews.h"
#include "match/phases/PhaseAnnouncerViewManager.h"

namespace dezaz::match {
namespace {

constexpr float secondsBetweenCounts = 2;

}  // namespace

void EliminationVotingResultPresenter::Listen(Handlers& handlers) {
    handlers.Live<NormalEliminationVoteResultResponse>(&EliminationVotingResultPresenter::Announce)
        .CatchUp<NormalEliminationVoteResultResponse>(&EliminationVotingResultPresenter::CatchUp);
}

// The result is taken by value because the coroutine lives on across its waits, and the loop's
// references point into that copy.
Task<> EliminationVotingResultPresenter::Announce(NormalEliminationVoteResultResponse result) {
    // Taken before the banner, so that a phase that arrives while the banner plays is noticed
    // before the first count.
    const TitleTicket ticket = Header().TakeTicket();
    co_await Announcer().PresentPhaseAnnouncerAsyncWithAnimationContent(Banner::EliminationVotingResult);
    Clean({MayorAbilityState, ProsecutionState, VotingTurnState});
    for (const PlayerVoteDto& votes : result.PlayerVoteDtoCollection) {
        // The phase that has come meanwhile has cleaned the counts already, and would leave a late one standing.
        if (Header().IsOvertaken(ticket)) co_return;
        co_await ShowCount(votes, ticket);
        // This pause starts when the count's own task has ended, and it also follows the last
        // seat.
        co_await Seconds(secondsBetweenCounts);
    }
}

void EliminationVotingResultPresenter::CatchUp(const NormalEliminationVoteResultResponse& result) {
    Clean({ProsecutionState, VotingTurnState});
    // The tasks are not awaited, so the loop starts the counts without a pause between them. A
    // fresh ticket for each seat lets its title follow the one before.
    for (const PlayerVoteDto& votes : result.PlayerVoteDtoCollection) ShowCount(votes, Header().TakeTicket());
}

Task<> EliminationVotingResultPresenter::ShowCount(const PlayerVoteDto& votes, TitleTicket ticket) {
    // With only a comma between them the two would read as one number, the wrong way round.
    const std::string voteCount = Isolate(ToText(votes.VoteCount));
    Header().SetTitle(Format("بازیکن شماره{0}،{1}رای", SeatNumber(votes.PlayerId), voteCount), ticket);
    auto* count = Table().GetOrCreate<PlayerVotesCountView>(votes.PlayerId);
    // Without a view for the seat the title is still set, and the caller receives an empty task.
    if (!count) return {};
    scene.Ui().RegisterViewToGetClean(VoteResultAnnouncementState, count);
    count->SetVotesCount(votes.VoteCount);
    return count->Show();
}

}  // namespace dezaz::match
