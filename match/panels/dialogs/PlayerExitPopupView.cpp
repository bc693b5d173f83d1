/*
 * Closes the popup on confirmation and then runs the action it was given beforehand.
 */
#include "match/panels/dialogs/PlayerExitPopupView.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(PlayerExitPopupView, Base(PopupView), Operation(Confirm))

void PlayerExitPopupView::Confirm() {
    ClosePopup();
    Call(onConfirm_);
}

}  // namespace dezaz::match
