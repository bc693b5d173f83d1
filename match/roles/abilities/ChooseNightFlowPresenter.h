#pragma once

#include "match/link/contract/AbilityRequests.h"
#include "match/roles/abilities/AbilityPresenter.h"

namespace dezaz::match {

// The boss, or in his absence the negotiator, chooses what the dezaz do tonight.
class ChooseNightFlowPresenter final : public AbilityPresenter {
public:
    using AbilityPresenter::AbilityPresenter;

    void Listen(Handlers& handlers) override;

private:
    struct Option {
        DezazTeamAbility ability;
        bool isEnabled;
    };

    // The options are in the order of the popup's buttons.
    void Show(Popup popup, const std::vector<Option>& options, Callback<DezazTeamAbility> choose);

    Ref<GameplayPopupView> popupView_;
};

}  // namespace dezaz::match
