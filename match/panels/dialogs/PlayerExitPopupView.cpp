#include "match/panels/dialogs/PlayerExitPopupView.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(PlayerExitPopupView, Base(PopupView), Operation(Answer))

void PlayerExitPopupView::Answer(bool isLeaving) {
    ClosePopup();
    Call(isLeaving ? onConfirm_ : onClose_);
}

}  // namespace dezaz::match
