#pragma once

#include "social/hub/popups/SendSocialRequestBtn.h"
#include "social/hub/popups/SocialBasePopup.h"

namespace dezaz::social {

class Popup_NewFriend final : public SocialBasePopup {
    REFLECTED(Popup_NewFriend)

    void OnCreated() override;
    void ToggleTooltip();

    Ref<SendSocialRequestBtn> form;
    Ref<SceneObject> tooltip;
};

}  // namespace dezaz::social
