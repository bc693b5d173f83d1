#include "foundation/ui/navigation/SinglePageController.h"

#include "engine/base/Global.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/input/Keyboard.h"
#include "foundation/ui/BackKeyClaim.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::foundation {

REFLECT(SinglePageController, targetSection)

void SinglePageController::SetIsFocused(bool focused) {
    if (std::exchange(isFocused, focused) != focused) openPopupsCount_ = notPressed;
}

void SinglePageController::Update() {
    if (!isFocused) return;
    // The manager closes a popup only after the updates, so the one that this press will close still counts.
    if (Keyboard::WentDown(Key::Back)) openPopupsCount_ = Popups().GetOpenPopupCount();
    if (Global<BackKeyClaim>().isTaken) openPopupsCount_ = notPressed;
    if (Keyboard::WentUp(Key::Back) && std::exchange(openPopupsCount_, notPressed) == 0) OnBackButtonPressed();
}

}  // namespace dezaz::foundation
