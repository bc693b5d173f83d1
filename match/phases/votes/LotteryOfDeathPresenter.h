/*
 * Declares the presenter that opens the roulette popup for a random exit and holds on to it
 * between messages.
 */
#pragma once

#include "match/link/contract/VoteResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

class LotteryOfDeathView;

class LotteryOfDeathPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    void Present(const RandomExitAnnouncementResponse& lottery);

    // Kept so that the next lottery can close this popup.
    Ref<LotteryOfDeathView> lotteryOfDeathView_;
};

}  // namespace dezaz::match
