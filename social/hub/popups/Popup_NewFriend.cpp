/*
 * Gives the popup's form its way of sending: the entered id and number go to AddFriend, and a
 * refusal passes through RefusalText before it reaches the form's error callback.
 */
#include "social/hub/popups/Popup_NewFriend.h"

#include "engine/reflect/Reflect.h"
#include "social/hub/link/SocialServerManager.h"

namespace dezaz::social {

REFLECT(Popup_NewFriend, Base(SocialBasePopup), form)

void Popup_NewFriend::OnCreated() {
    SocialBasePopup::OnCreated();
    form->send = [](const SendSocialRequestBtn::Addressee& to, Action onSent, Callback<const std::string&> onRefused) {
        SocialServer().AddFriend(
            onSent, [onRefused](const std::string& reply) { onRefused(RefusalText(reply)); }, "", to.velkorId,
            to.mobileNumber);
    };
}

}  // namespace dezaz::social
