/*
 * Puts together an invitation to watch a match and shares it. Setup has to store the match link
 * before ShareLink runs, whereas the install link is a required field of the scene.
 */
#include "social/groups/share/Popup_ShareSpectatorDeepLink.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/store/DataFields.h"
#include "engine/device/Device.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::social {

REFLECT(Popup_ShareSpectatorDeepLink, Base(foundation::BasePopup), Required(installLink), Operation(ShareLink))

void Popup_ShareSpectatorDeepLink::ShareLink() {
    using namespace data::DialogTexts;
    // The player's name stands between the first two texts, and the match link closes the message
    // on the line after the install link.
    const std::string text = message_ShareSpectatorDescription + data::Field<data::ProfileName>().value +
                             message_ShareSpectatorDescription2 + installLink + "\n" +
                             message_ShareSpectatorDescription3 + deepLink_;
    // The clipboard gets the text as well, so it can still be pasted if the sharing is called off.
    Device::Clipboard().SetText(text);
    Device::Sharing().ShareText(text, {});
}

}  // namespace dezaz::social
