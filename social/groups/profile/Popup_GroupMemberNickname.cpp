/*
 * Sends the typed nickname for the player given to Setup in the open group, then reports the
 * outcome in a toast; success also reloads the profile so that its rows can show the new nickname.
 */
#include "social/groups/profile/Popup_GroupMemberNickname.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/profile/SetupProfileComponent.h"

namespace dezaz::social {

REFLECT(Popup_GroupMemberNickname, Base(foundation::BasePopup), nicknameInput, Operation(Nickname))

void Popup_GroupMemberNickname::Nickname() {
    const auto onGiven = [] {
        foundation::Toast(GroupStaticTexts::NickNameGivenSuccessfully);
        SetupProfileComponent::ShowChange();
    };
    // Prefers the detail given with the refusal and falls back to a general error when it is
    // empty.
    const auto onRefused = [](const std::string& detail) {
        foundation::Toast(detail.empty() ? GroupStaticTexts::Error : detail);
    };
    GroupServer().GiveNickName(nicknameInput->Text(), playerId_, OpenGroupId(), onGiven, onRefused);
}

}  // namespace dezaz::social
