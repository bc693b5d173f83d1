#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz::meta {

// Asks whether the player is of age. It cannot be left without an answer, which its opener sends.
class Popup_AgeConsent final : public foundation::BasePopup {
public:
    Popup_AgeConsent* Setup(Action onYes, Action onNo);
    void OnYesButtonPressed() { Answer(onYesPressed); }
    void OnNoButtonPressed() { Answer(onNoPressed); }

private:
    REFLECTED(Popup_AgeConsent)

    void SetAnswerable(bool isAnswerable);
    void Answer(const Action& action);

    // So that the question is read before it is answered.
    int secondsToWait = 0;
    Ref<Button> yesButton;
    Ref<Button> noButton;
    Action onYesPressed;
    Action onNoPressed;
};

}  // namespace dezaz::meta
