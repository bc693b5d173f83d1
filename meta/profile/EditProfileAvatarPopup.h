#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::server {
class SignupSignInSelectAvatarController;
}

namespace dezaz::meta {

// The avatar choice inside the player card; not a popup of its own.
class EditProfileAvatarPopup final : public Component {
public:
    using Preview = Callback<const std::string& /*avatarId*/, bool /*isOwnedAvatar*/>;
    using Done = Callback<bool /*apply*/, const std::string& /*avatarId*/>;

    // Without a done action there is nothing to confirm, and no button for it.
    void Setup(Preview preview, Action cancel, Done done, std::function<bool()> canChangeAvatar);
    void SetCurrentSelectedAvatarId(const std::string& avatarId, bool isOwnedAvatar);
    void ShowAsCurrent(const std::string& avatarId);
    void OnBack();
    void OnConfirmButtonClick();

private:
    REFLECTED(EditProfileAvatarPopup)

    Ref<server::SignupSignInSelectAvatarController> signupSignInSelectAvatarController;
    Ref<SceneObject> confirmAvatar;
    std::string avatarID;
    Preview setAvatarTemp;
    Action onCancel;
    Done doneAction;
};

}  // namespace dezaz::meta
