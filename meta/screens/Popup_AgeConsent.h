#pragma once

#include "data/services/messages/PatientPopup.h"

namespace dezaz::meta {

// Asks whether the player is of age. It cannot be left without an answer, which its opener sends.
class Popup_AgeConsent final : public data::PatientPopup {
public:
    void Setup(Action onYes, Action onNo);
    void OnYesButtonPressed() { Answer(onYesPressed); }
    void OnNoButtonPressed() { Answer(onNoPressed); }

private:
    void Answer(const Action& action);

    Action onYesPressed;
    Action onNoPressed;
};

}  // namespace dezaz::meta
