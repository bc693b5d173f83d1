/*
 * Locks the buttons of a request's row while an answer is on its way, and frees them after ten
 * seconds or at a reset, whichever comes first.
 */
#include "social/hub/tabs/AcceptIgnoreButtons.h"

#include "data/services/loading/LoadingOverlay.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/hub/link/SocialTexts.h"

namespace dezaz::social {

REFLECT(AcceptIgnoreButtons, Base(Component))

void AcceptIgnoreButtons::BeginAnswer() {
    constexpr float secondsBetweenAnswers = 10;
    data::Overlay().StartShowingLoadingOverlay();
    GetObject().GetComponent<CanvasGroup>()->SetInteractable(false);
    RunAfter(secondsBetweenAnswers, [this] { Reset(); });
}

void AcceptIgnoreButtons::Reset() {
    // Otherwise the timer of an earlier answer could free the buttons too soon during the next
    // one.
    StopAllRoutines();
    if (auto* buttons = GetObject().GetComponent<CanvasGroup>()) buttons->SetInteractable(true);
}

void FailToAnswerRequest() {
    data::Overlay().StopShowingLoadingOverlay();
    foundation::Toast(connectionFailedText);
}

}  // namespace dezaz::social
