#pragma once

#include "classic/ui/TimedStep.h"
#include "classic/views/ViewEnums.h"
#include "data/services/widgets/BasePresenter.h"

namespace dezaz::classic {

class PlayerInfoPresenterController;

// Prepares the table for a dialogue of the night.
class NightStatePresenterController final : public data::BasePresenter {
public:
    void Setup(PlayerInfoPresenterController& boards);
    // Gives the selectable boards the state's ring, and returns what the dialogue's buttons do.
    std::vector<DialogueCallbackModel> SetNightStates(NightActionState state);
    static PlayerSelectorType ConvertNightStateToSelector(NightActionState state);

private:
    Ref<PlayerInfoPresenterController> playerInfoPresenterController;
};

}  // namespace dezaz::classic
