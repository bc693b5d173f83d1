#pragma once

#include "engine/scene/Component.h"

namespace dezaz::server {

// Signs in to this device's guest account, which the server makes if there is none.
class GuestSignupAndSigninFlowHandler final : public Component {
public:
    void StartFlow(Action oncomplete);
};

}  // namespace dezaz::server
