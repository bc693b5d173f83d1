#pragma once

#include "classic/ui/TimedStep.h"
#include "classic/views/ViewEnums.h"
#include "data/services/widgets/BasePresenter.h"
#include "engine/gfx/Sprite.h"

namespace dezaz {
class Image;
}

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

// A picture that grows once it has been picked.
class NightStatePresenter final : public data::BasePresenter {
public:
    void Setup(Sprite sprite, Action onPicked);

private:
    REFLECTED(NightStatePresenter)

    void OnClick();

    Ref<Image> image;
    Action doneAction;
};

}  // namespace dezaz::classic
