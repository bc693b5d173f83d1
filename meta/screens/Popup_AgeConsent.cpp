/*
 * Reports the funnel event when the question is set up, then runs one of two callbacks for the
 * answer.
 */
#include "meta/screens/Popup_AgeConsent.h"

#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"

namespace dezaz::meta {

REFLECT(Popup_AgeConsent, Base(data::PatientPopup), Operation(OnYesButtonPressed), Operation(OnNoButtonPressed))

void Popup_AgeConsent::Setup(Action onYes, Action onNo) {
    foundation::Events().Propagate(foundation::micro_events::AgeRangePopupFunnel(), this);
    onYesPressed = std::move(onYes);
    onNoPressed = std::move(onNo);
}

void Popup_AgeConsent::Answer(const Action& action) {
    // TakeAnswer decides whether this press counts; if it does not, neither callback runs.
    if (TakeAnswer()) Call(action);
}

}  // namespace dezaz::meta
