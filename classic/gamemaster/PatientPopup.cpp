/*
 * Keeps a popup's answer buttons dead for secondsToWait after it is enabled, then lets one answer
 * through.
 */
#include "classic/gamemaster/PatientPopup.h"

#include <utility>

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::classic {

REFLECT(PatientPopup, Base(foundation::BasePopup), answers, secondsToWait)

void PatientPopup::OnEnabled() {
    BasePopup::OnEnabled();
    SetAnswersInteractable(false);
    RunAfter(secondsToWait, [this] { SetAnswersInteractable(true); });
}

bool PatientPopup::Answer() {
    // The flag is never cleared, so one instance accepts one answer; a second tap gets false and
    // does not dismiss again.
    if (std::exchange(isAnswered_, true)) return false;
    Dismiss();
    return true;
}

void PatientPopup::SetAnswersInteractable(bool interactable) {
    for (Button* button : answers->GetComponentsInChildren<Button>()) button->SetInteractable(interactable);
}

}  // namespace dezaz::classic
