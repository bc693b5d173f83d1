/*
 * Gives the votes by show of hands their common parts: the player's own voting button and the
 * hands raised at the seats. Derived presenters pass the states whose cleaning should remove these
 * views, and the action that sends their own request.
 */
#include "match/phases/votes/VotePresenter.h"

#include "match/assets/SharedAssets.h"
#include "match/board/seats/Cosmetics.h"
#include "match/board/seats/Seats.h"
#include "match/board/votes/VoteViews.h"

namespace dezaz::match {

void VotePresenter::OfferMyVote(std::initializer_list<GameplayState> cleanedWith, Action vote) {
    // Also takes away a button left from an earlier offer.
    if (!MayVote()) return HideMyVote();
    auto& button = scene.Get<MyVoteOptionView>();
    for (GameplayState state : cleanedWith) scene.Ui().RegisterViewToGetClean(state, &button);
    button.SetHand(HandOf(scene, Me()));
    button.SetVoteClickAction(Bind(this, [this, vote = std::move(vote)] {
        // Hidden before the vote is sent, so that the button does not wait for the server's answer
        // to go.
        HideMyVote();
        vote();
    }));
    button.Show();
}

void VotePresenter::HideMyVote() {
    scene.Get<MyVoteOptionView>().Hide();
}

void VotePresenter::RaiseHand(int voterId, GameplayState cleanedWith) {
    if (auto* hand = Table().GetOrCreate<OtherVoteView>(voterId)) {
        hand->SetHand(HandOf(scene, voterId));
        hand->ShowVote();
        scene.Ui().RegisterViewToGetClean(cleanedWith, hand);
    }
}

bool VotePresenter::MayVote() const {
    // The check for a seat comes first, so the table is not asked about a viewer who has none.
    return Me() != noPlayer && !Table().IsOut(Me()) && !Table().AmIGameMaster();
}

}  // namespace dezaz::match
