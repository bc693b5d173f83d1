#pragma once

#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

// Base of the votes that are taken by a show of hands.
class VotePresenter : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

protected:
    // Shows the footer's hand to a player who may vote. It goes with the first tap, or when one of the states is
    // cleaned.
    void OfferMyVote(std::initializer_list<GameplayState> cleanedWith, Action vote);
    void HideMyVote();
    void RaiseHand(int voterId, GameplayState cleanedWith);
    bool MayVote() const;
};

}  // namespace dezaz::match
