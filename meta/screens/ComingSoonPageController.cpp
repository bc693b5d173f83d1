/*
 * Takes the focus when the page is prepared, gives it up before the state changes, and turns the
 * back key into an event that asks for home.
 */
#include "meta/screens/ComingSoonPageController.h"

#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/navigation/PageEvents.h"

namespace dezaz::meta {

REFLECT(ComingSoonPageController, Base(foundation::SinglePageController))

void ComingSoonPageController::PrepareState(Action onPrepared) {
    SetIsFocused(true);
    // There is nothing to wait for, so the callback runs before this method returns.
    Call(onPrepared);
}

void ComingSoonPageController::OnBeforeStateChange(Action onFinished) {
    SetIsFocused(false);
    Call(onFinished);
}

void ComingSoonPageController::OnBackButtonPressed() {
    foundation::Events().Propagate(foundation::GoToHomeEvent(), this);
}

}  // namespace dezaz::meta
