#pragma once

#include "engine/async/Task.h"
#include "match/board/views/ShownOrHiddenView.h"
#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

class PlayerExitButtonView final : public ButtonView {};

// Tells the player that he is out and takes his buttons away. When he is dead, and no mere ghost, he may leave.
class PlayerExitPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;

    void Listen(Handlers& handlers) override;

private:
    Task<> PresentDeath();
    Task<> AnnounceTheExit();
    void CleanTheFooter();
    void OfferTheExit();
    void AskForConfirmation();
    void Leave();

    // The last vote can kill the player and end the match at once.
    bool hasMatchFinished_ = false;
};

}  // namespace dezaz::match
