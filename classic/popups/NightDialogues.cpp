/*
 * Builds the dialogues that put a question to the player and turns a press or a time-out into the
 * linked actions. The derived Setup methods dress the popup and pass the link to SetupDialogue,
 * which creates the buttons and starts the countdown. Both endings go through DisableAllButtons,
 * which locks the options and then runs the link's closing action before the answer. The order of
 * options_ matters throughout, since it pairs each option with its entry in sendDataAction.
 */
#include "classic/popups/NightDialogues.h"

#include "classic/popups/TextButtonPresenter.h"
#include "classic/popups/TogglePresenter.h"
#include "classic/views/InGameStaticConfigs.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::classic {

REFLECT(ButtonDialogue, Base(CountdownPopup), buttonContainer, message)
REFLECT(Popup_NightDialogue, Base(ButtonDialogue), title, headerImage, middleImage, footerImage, timerImage,
        abilityImage, moderatorMaskImage)
REFLECT(Popup_GunAbility, Base(ButtonDialogue))
REFLECT(Gunner_Popup_NightDialogue, Base(ButtonDialogue), toggleContainer)

void ButtonDialogue::SetupDialogue(const InGameStaticConfigs& art, const std::string& firstMessage,
                                   const std::vector<TextButtonModel>& buttons, DialogueLink link) {
    link_ = std::move(link);
    Call(link_.setDiscardTouches, true);
    message->SetText(firstMessage);
    for (const TextButtonModel& model : buttons) {
        auto* button = Instantiate<TextButtonPresenter>(buttonContainer);
        // The size of options_ before the push is the index of this button. The link must hold an
        // entry for it, because at() throws on a list that is too short.
        button->Setup(model, art.GetButton(model.spriteType), link_.sendDataAction.at(options_.size()),
                      Bind(this, &ButtonDialogue::OnPressed));
        options_.push_back(button);
    }
    StartCountdown(link_.getRemainTimer, 1);
}

void ButtonDialogue::OnPressed(const DialogueCallbackModel& callback) {
    // A press that TakeAnswer refuses ends here, so it neither runs an action nor closes the
    // popup.
    if (!TakeAnswer()) return;
    DisableAllButtons(callback.action);
    Close({}, 0);
}

void ButtonDialogue::DisableAllButtons(const Action& onComplete) {
    for (const auto& option : options_) option->SetCanSelect(false);
    Call(link_.onTimeoutAction);
    Call(onComplete);
}

// An answer may have opened the next dialogue, which still needs the bars covered.
void ButtonDialogue::OnDestroyed() {
    // The manager can be null here, and then the touches are released just as when no other
    // dialogue is open.
    const auto* popups = foundation::GeneralPurposePopupAndStateManager::Instance();
    const ButtonDialogue* open = popups ? popups->GetPopup<ButtonDialogue>() : nullptr;
    if (!open || open == this) Call(link_.setDiscardTouches, false);
}

void Popup_NightDialogue::Setup(const InGameStaticConfigs& art, const NightActionOptionModel& model,
                                const PopupConfig* popupConfig, const std::string& roleName, DialogueLink link) {
    title->SetText(roleName);
    // Without a config the four side images keep the sprites that they already have.
    if (popupConfig) {
        headerImage->SetSprite(popupConfig->headerImage);
        middleImage->SetSprite(popupConfig->middleImage);
        footerImage->SetSprite(popupConfig->footerImage);
        timerImage->SetSprite(popupConfig->timerBGImage);
    }
    abilityImage->SetSprite(model.abilityImage);
    moderatorMaskImage->SetSprite(model.moderatorMaskImage);
    if (model.buttons.empty()) footerImage->GetTransform().SetOwnLength(1, 40);
    SetupDialogue(art, model.firstMessage, model.buttons, std::move(link));
}

void Gunner_Popup_NightDialogue::Setup(const InGameStaticConfigs& art, const GunnerNightActionOptionModel& model,
                                       const Callback<TogglePresenter&>& onInitToggle, DialogueLink link) {
    // This has to come first: it stores link_ and creates the buttons that the lines below rely
    // on.
    SetupDialogue(art, model.firstMessage, model.buttons, std::move(link));
    // The first button confirms the choice and stays locked until a toggle is picked. The model
    // needs at least one button, or at() throws.
    options_.at(0)->SetCanSelect(false);
    for (const ToggleEntity& entity : model.ToggleConfig.entities) {
        auto* toggle = Instantiate<TogglePresenter>(model.ToggleConfig.toggleReference, toggleContainer);
        // Toggles continue the numbering of the buttons: with one button, the first toggle takes
        // entry 1 of sendDataAction.
        toggle->Setup(entity, link_.sendDataAction.at(options_.size()),
                      Bind(this, &Gunner_Popup_NightDialogue::ToggleSetDataToDialogueCallbackModel));
        options_.push_back(toggle);
        Call(onInitToggle, *toggle);
    }
}

void Gunner_Popup_NightDialogue::ToggleSetDataToDialogueCallbackModel(const DialogueCallbackModel& callback) {
    // The action is kept twice: here for a time-out, and in the first button for a press. A later
    // toggle replaces both, so the two endings give the same answer.
    chosen_ = callback.action;
    options_[0]->ChangeCallbackData(callback);
    options_[0]->SetCanSelect(true);
}

}  // namespace dezaz::classic
