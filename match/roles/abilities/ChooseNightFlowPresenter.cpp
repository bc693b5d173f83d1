/*
 * Turns a server prompt into a popup with one button per ability and sends the chosen ability back
 * as a request. Both prompts go through the same Show and share one popup reference, so a new
 * prompt closes the popup of the one before. The countdown gets no action, so running out sends
 * nothing.
 */
#include "match/roles/abilities/ChooseNightFlowPresenter.h"

#include "match/link/contract/RoleResponses.h"
#include "match/panels/dialogs/PopupButtonView.h"

namespace dezaz::match {

void ChooseNightFlowPresenter::Listen(Handlers& handlers) {
    using enum DezazTeamAbility;
    OnPrompt<DravokSelectAbilityResponse>(handlers, [this](const DravokSelectAbilityResponse& prompt) {
        Show(Popup::DravokFlowSelectPopup,
             {{Shot, prompt.ShotAbilityEnabled},
              {SixthSense, prompt.SixSenseAbilityEnabled},
              {DravokNegotiation, prompt.NegotiationAbilityEnabled}},
             [this](DezazTeamAbility ability) {
                 scene.Send(DravokSelectAbilityRequest{{}, ability});
                 Play(Sound::ConfirmOfSelectionSoundAsset);
             });
    });
    OnPrompt<NegotiatorSelectAbilityResponse>(handlers, [this](const NegotiatorSelectAbilityResponse& prompt) {
        Show(Popup::NegotiatorChooseNightFlowPopup,
             {{Shot, prompt.ShotAbilityEnabled}, {NegotiatorNegotiation, prompt.NegotiationAbilityEnabled}},
             [this](DezazTeamAbility ability) { scene.Send(NegotiatorSelectAbilityRequest{{}, ability}); });
    });
}

void ChooseNightFlowPresenter::Show(Popup popup, const std::vector<Option>& options,
                                    Callback<DezazTeamAbility> choose) {
    if (popupView_) popupView_->ClosePopup();
    GameplayPopupSetup setup{.window = WindowOf(NightPartOneState)};
    // The captures are copies, because the press comes when this loop and the arguments of Show
    // are gone.
    for (const Option& option : options) setup.buttonsActions.push_back(Bind(this, [=] { choose(option.ability); }));
    popupView_ = &Open(scene.Get<GameplayPopupViewFactory>().Create(popup, std::move(setup)), NightPartOneState);
    const std::vector<PopupButtonView*> buttons = popupView_->GetButtons();
    // A disabled option keeps its button, so positions still match. The popup's asset needs at
    // least as many buttons as there are options, or at throws std::out_of_range.
    for (size_t index = 0; index < options.size(); ++index)
        buttons.at(index)->SetIntractableState(options[index].isEnabled);
}

}  // namespace dezaz::match
