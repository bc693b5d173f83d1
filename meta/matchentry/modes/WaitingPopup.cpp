/*
 * Keeps a popup's answer buttons disabled for secondsToWait and lets only the first answer
 * through.
 */
#include "meta/matchentry/modes/WaitingPopup.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::meta {

REFLECT(WaitingPopup, Base(foundation::BasePopup), secondsToWait, answers, Operation(ClosePopup))

void WaitingPopup::StartWait() {
    SetVisible(true);
    DisableBackButton();
    SetAnswerable(false);
    RunAfter(secondsToWait, [this] { SetAnswerable(true); });
}

void WaitingPopup::SetAnswerable(bool isAnswerable) {
    for (const Ref<Button>& answer : answers) answer->SetInteractable(isAnswerable);
}

bool WaitingPopup::TakeAnswer() {
    // Sets the flag and reads its old value in one step: the first call gets false and goes on,
    // the next gets true and is refused.
    if (std::exchange(isAnswered_, true)) return false;
    Dismiss();
    return true;
}

}  // namespace dezaz::meta
