/*
 * Switches the gun's button on and off, keeping touch and look together: the overlay is empty
 * while the button works and full while it doesn't.
 */
#include "classic/boards/options/PlayerGunContent.h"

#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::classic {

REFLECT(PlayerGunContent, Base(BasePlayerOptionContent), overlay, btn)

void PlayerGunContent::SetUsable(bool isUsable) {
    btn->SetInteractable(isUsable);
    overlay->SetFillAmount(isUsable ? 0 : 1);
}

}  // namespace dezaz::classic
