#pragma once

#include "social/hub/popups/SocialBasePopup.h"

namespace dezaz {
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::social {

class GroupCreationAvatars;

// Checks the coins, but takes none: the server does when the settings are applied.
class Popup_EditGroupName final : public foundation::BasePopup {
public:
    Callback<const std::string&> onEdited;

private:
    REFLECTED(Popup_EditGroupName)

    void OnCreated() override;
    void EditName();

    Ref<TextInput> newName;
    Ref<Label> costText;
    int cost_ = 0;
};

class Popup_ChangeGroupAvatar final : public SocialBasePopup {
public:
    void Setup(const std::string& currentAvatarId, Callback<const std::string&> onChosen);

private:
    REFLECTED(Popup_ChangeGroupAvatar)

    void ConfirmChangeAvatar();

    Ref<GroupCreationAvatars> avatars;
    Callback<const std::string&> onChosen_;
};

}  // namespace dezaz::social
