#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz::server {

class SignupSignInSelectAvatarController;

// A new player's first choice of an avatar: the choice, and his pick as a moving figure.
class SignupAvatarCard final : public Component {
public:
    // Reports the preset avatar at once, and then every pick, owned or not.
    void Setup(Callback<const std::string&> setCurrentSelectedAvatarId);

private:
    REFLECTED(SignupAvatarCard)

    void ShowAvatar(const std::string& avatarId, bool isOwned);

    Ref<SkeletonGraphic> figure;
    Ref<SignupSignInSelectAvatarController> choice;
};

}  // namespace dezaz::server
