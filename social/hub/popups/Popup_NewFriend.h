/*
 * Declares a popup that hosts a friend request form and supplies its sending step when created.
 */
#pragma once

#include "social/hub/popups/SendSocialRequestBtn.h"
#include "social/hub/popups/SocialBasePopup.h"

namespace dezaz::social {

class Popup_NewFriend final : public SocialBasePopup {
    REFLECTED(Popup_NewFriend)

    void OnCreated() override;

    Ref<SendSocialRequestBtn> form;
};

}  // namespace dezaz::social
