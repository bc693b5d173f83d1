#include "server/screens/BackKeyButton.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/ExitPrompt.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/input/Keyboard.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::server {

REFLECT(BackKeyButton)
REFLECT(BackKeyHandler)

// It acts when the key comes up: a popup opened while the key goes down would be closed by the same press.
void BackKeyHandler::Update() {
    if (Keyboard::WentDown(Key::Back))
        ownsPress_ = !foundation::Popups().CurrentPopup() && !data::Overlay().IsLoadingOverlayBeingShown();
    if (!Keyboard::WentUp(Key::Back) || !std::exchange(ownsPress_, false)) return;
    const auto* shown = GetObject().GetComponentInChildren<BackKeyButton>();
    shown ? shown->GetObject().GetComponent<Button>()->Click() : data::OpenExitPrompt();
}

}  // namespace dezaz::server
