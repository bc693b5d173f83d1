#include "server/screens/BackKeyButton.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/input/Keyboard.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::server {

REFLECT(BackKeyButton)

void BackKeyButton::Update() {
    if (Keyboard::WentDown(Key::Back) && !foundation::Popups().CurrentPopup())
        GetObject().GetComponent<Button>()->Click();
}

}  // namespace dezaz::server
