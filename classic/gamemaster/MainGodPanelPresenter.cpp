/*
 * Switches the game master's footer between its two panels and keeps his abilities in step with
 * the game. ChangeGodState and ShowTarget each store one half of what decides usability, the state
 * and whether the target is speaking, and RefreshAbilities then hands both halves to every
 * ability.
 */
#include "classic/gamemaster/MainGodPanelPresenter.h"

#include "classic/boards/PlayerInfoPresenter.h"
#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/gamemaster/GodPanelParts.h"
#include "data/assets/widgets/HoldButtonComponent.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(MainGodPanelPresenter, Base(Component), talkPanel, abilityPanel)

void MainGodPanelPresenter::ChangeGodState(GodState state) {
    const bool isSpeaking = state == GodState::BlindDayGodSpeaking || state == GodState::NormalDayGodSpeaking;
    talkPanel->SetShown(isSpeaking);
    // Deactive hides both panels; any other state shows exactly one.
    abilityPanel->SetShown(!isSpeaking && state != GodState::Deactive);
    state_ = state;
    RefreshAbilities();
    for (auto* menu : GetObject().GetComponentsInChildren<GodSubMenu>(Inactive::Include)) menu->Close();
}

// With nobody as the target the last board and the last speaking flag stay as they are.
void MainGodPanelPresenter::ShowTarget(const PlayerInfoPresenterController& boards, int targetId, int speakerId) {
    if (targetId == nobody) return;
    isTargetSpeaking_ = targetId == speakerId;
    RefreshAbilities();
    // Both panels get a copy, so the target is already in place when the state switches from one
    // to the other.
    for (const Ref<GodPanelPresenter>& panel : {talkPanel, abilityPanel}) {
        panel->infoBoard->DestroyChildren();
        boards.MakeCopy(targetId, panel->infoBoard.Get());
    }
}

void MainGodPanelPresenter::RefreshAbilities() {
    for (auto* ability : GetObject().GetComponentsInChildren<GodAbilityPresenter>(Inactive::Include))
        ability->SetUsable(state_, isTargetSpeaking_);
}

void MainGodPanelPresenter::ResetHoldButton() {
    // Inactive objects are searched too, since the button may sit in a hidden panel.
    GetObject().GetComponentInChildren<data::HoldButtonComponent>(Inactive::Include)->ResetButton();
}

}  // namespace dezaz::classic
