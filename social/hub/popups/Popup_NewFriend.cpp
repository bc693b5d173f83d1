#include "social/hub/popups/Popup_NewFriend.h"

#include "engine/reflect/Reflect.h"
#include "foundation/ui/UiSound.h"
#include "social/hub/link/SocialServerManager.h"

namespace dezaz::social {

REFLECT(Popup_NewFriend, Base(SocialBasePopup), form, tooltip, Operation(ToggleTooltip))

void Popup_NewFriend::OnCreated() {
    SocialBasePopup::OnCreated();
    form->send = [](const SendSocialRequestBtn::Addressee& to, Action onSent, Callback<const std::string&> onRefused) {
        SocialServer().AddFriend(
            onSent, [onRefused](const std::string& reply) { onRefused(RefusalText(reply)); }, "", to.velkorId,
            to.mobileNumber);
    };
}

void Popup_NewFriend::ToggleTooltip() {
    tooltip->SetActive(!tooltip->IsActiveSelf());
    foundation::PlayUiSound(tooltip->IsActiveSelf() ? data::SoundType::OpenPopup : data::SoundType::ClosePopup);
}

}  // namespace dezaz::social
