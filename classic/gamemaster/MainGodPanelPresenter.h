#pragma once

#include "classic/model/Enums.h"
#include "data/services/widgets/BasePresenter.h"
#include "engine/reflect/Reflected.h"

namespace dezaz::classic {

class GodPanelPresenter;
class PlayerInfoPresenterController;

// The game master's side of the footer: one panel while he speaks, and one with his abilities while others do.
class MainGodPanelPresenter final : public data::BasePresenter {
public:
    void ChangeGodState(GodState state);
    void ShowTarget(const PlayerInfoPresenterController& boards, int targetId, int speakerId);
    // His request to speak has been served, or has lapsed.
    void ResetHoldButton();

private:
    REFLECTED(MainGodPanelPresenter)

    void RefreshAbilities();

    Ref<GodPanelPresenter> talkPanel;
    Ref<GodPanelPresenter> abilityPanel;
    GodState state_ = GodState::Deactive;
    bool isTargetSpeaking_ = true;
};

}  // namespace dezaz::classic
