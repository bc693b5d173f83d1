/*
 * Keeps the answers of a popup dead for secondsToWait after it is enabled, then wakes them, and
 * lets a single answer through.
 */
#include "data/services/messages/PatientPopup.h"

#include <utility>

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::data {

REFLECT(PatientPopup, Base(foundation::BasePopup), answers, secondsToWait)

void PatientPopup::OnEnabled() {
    BasePopup::OnEnabled();
    SetAnswerable(false);
    RunAfter(secondsToWait, [this] { SetAnswerable(true); });
}

void PatientPopup::SetAnswerable(bool isAnswerable) {
    for (const Ref<Button>& answer : answers) answer->SetInteractable(isAnswerable);
}

bool PatientPopup::TakeAnswer() {
    // Sets the flag and reads its old value in one step, so a second answer while the popup closes
    // gets false.
    if (std::exchange(isAnswered_, true)) return false;
    Dismiss();
    return true;
}

}  // namespace dezaz::data
