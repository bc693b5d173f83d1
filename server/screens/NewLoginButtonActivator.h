#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::server {

// Shows the e-mail and mobile buttons that the server's configuration allows.
class NewLoginButtonActivator final : public Component {
    REFLECTED(NewLoginButtonActivator)

    void OnEnabled() override;

    Ref<SceneObject> emailButton;
    Ref<SceneObject> mobileButton;
};

}  // namespace dezaz::server
