#include "meta/screens/Popup_AgeConsent.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"

namespace dezaz::meta {

REFLECT(Popup_AgeConsent, Base(foundation::BasePopup), secondsToWait, yesButton, noButton,
        Operation(OnYesButtonPressed), Operation(OnNoButtonPressed))

Popup_AgeConsent* Popup_AgeConsent::Setup(Action onYes, Action onNo) {
    SetVisible(true);
    foundation::Events().Propagate(foundation::micro_events::AgeRangePopupFunnel(), this);
    onYesPressed = std::move(onYes);
    onNoPressed = std::move(onNo);
    SetAnswerable(false);
    DisableBackButton();
    RunAfter(static_cast<float>(secondsToWait), [this] { SetAnswerable(true); });
    return this;
}

void Popup_AgeConsent::SetAnswerable(bool isAnswerable) {
    yesButton->SetInteractable(isAnswerable);
    noButton->SetInteractable(isAnswerable);
}

void Popup_AgeConsent::Answer(const Action& action) {
    Dismiss();
    Call(action);
}

}  // namespace dezaz::meta
