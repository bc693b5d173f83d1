#pragma once

#include "classic/popups/CountdownPopup.h"
#include "classic/ui/TimedStep.h"
#include "classic/views/DialogueConfigs.h"

namespace dezaz {
class Image;
}

namespace dezaz::classic {

class DialogueOption;
class TogglePresenter;
struct InGameStaticConfigs;

// What ties a dialogue to the step that it asks about.
struct DialogueLink {
    // One for each button, then one for each toggle.
    std::vector<DialogueCallbackModel> sendDataAction;
    RemainTime getRemainTimer;
    Callback<bool> setDiscardTouches;
    // Runs when the dialogue ends, by a press or by the time-out, and before the answer.
    Action onTimeoutAction;
};

// A sheet over the footer with the moderator's question and a row of buttons. The boards above it can be tapped.
class ButtonDialogue : public CountdownPopup {
protected:
    void SetupDialogue(const InGameStaticConfigs& art, const std::string& firstMessage,
                       const std::vector<TextButtonModel>& buttons, DialogueLink link);
    void OnTimeout() override { DisableAllButtons({}); }
    void DisableAllButtons(const Action& onComplete);

    DialogueLink link_;
    // The buttons, then the toggles.
    std::vector<Ref<DialogueOption>> options_;

private:
    REFLECTED(ButtonDialogue)

    void OnDestroyed() override;
    void OnPressed(const DialogueCallbackModel& callback);

    Ref<SceneObject> buttonContainer;
    Ref<Label> message;
};

// The question of a role, in the colours of its side.
class Popup_NightDialogue final : public ButtonDialogue {
public:
    void Setup(const InGameStaticConfigs& art, const NightActionOptionModel& model, const PopupConfig* popupConfig,
               const std::string& roleName, DialogueLink link);

private:
    REFLECTED(Popup_NightDialogue)

    Ref<Label> title;
    Ref<Image> headerImage, middleImage, footerImage, timerImage;
    Ref<Image> abilityImage, moderatorMaskImage;
};

// The shot of the player who carries the day's gun.
class Popup_GunAbility final : public ButtonDialogue {
public:
    void Setup(const InGameStaticConfigs& art, const NightActionOptionModel& model, DialogueLink link) {
        SetupDialogue(art, model.firstMessage, model.buttons, std::move(link));
    }
};

// A choice among toggles: the kind of bullet, or the bomb's wire. One that is on when the time runs out counts.
class Gunner_Popup_NightDialogue final : public ButtonDialogue {
public:
    void Setup(const InGameStaticConfigs& art, const GunnerNightActionOptionModel& model,
               const Callback<TogglePresenter&>& onInitToggle, DialogueLink link);

private:
    REFLECTED(Gunner_Popup_NightDialogue)

    void OnTimeout() override { DisableAllButtons(chosen_); }
    void ToggleSetDataToDialogueCallbackModel(const DialogueCallbackModel& callback);

    Ref<SceneObject> toggleContainer;
    Action chosen_;
};

}  // namespace dezaz::classic
