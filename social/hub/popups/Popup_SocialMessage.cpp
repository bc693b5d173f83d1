/*
 * Registers the shared base popup and the message popup. Show sets the text only when OpenPopup
 * has returned a popup, so its callers need no check.
 */
#include "social/hub/popups/Popup_SocialMessage.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::social {

REFLECT(SocialBasePopup, Base(foundation::BasePopup))
REFLECT(Popup_SocialMessage, Base(SocialBasePopup), message)

void Popup_SocialMessage::Show(const std::string& text) {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_SocialMessage>()) popup->message->SetText(text);
}

}  // namespace dezaz::social
