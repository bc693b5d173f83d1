/*
 * Declares the popup that gives one member a nickname; Setup must name the player before the
 * nickname is sent.
 */
#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class TextInput;
}  // namespace dezaz

namespace dezaz::social {

class Popup_GroupMemberNickname final : public foundation::BasePopup {
public:
    void Setup(int playerId) { playerId_ = playerId; }

private:
    REFLECTED(Popup_GroupMemberNickname)

    void Nickname();

    Ref<TextInput> nicknameInput;
    int playerId_ = 0;
};

}  // namespace dezaz::social
