/*
 * Declares the presenter that turns a night's result into a popup, or into dead seats on a
 * catch-up.
 */
#pragma once

#include "match/link/contract/PhaseResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

class GameplayPopupView;

// The morning's report of who died in the night.
class AnnounceNightEventsPresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;
    // Static and free of scene state, so the wording can be tested without a table.
    static std::string BuildNightAnnouncement(const NightActionResultResponse& result);

private:
    void Report(const NightActionResultResponse& result);
    void CatchUp(const NightActionResultResponse& result);
    void LiftSilenceOf(const std::vector<int>& dead);

    Ref<GameplayPopupView> popupView_;
};

}  // namespace dezaz::match
