#pragma once

#include "engine/base/Signal.h"
#include "foundation/locator/Service.h"

namespace dezaz::social {

// What the root needs of the social hub. This build has no hub: the socket never connects.
class SocketIOManager final : public Object, public foundation::Service {
public:
    Signal<> OnConnected;
};

// The root registers it when the socket first connects.
class SocialManager final : public Object, public foundation::Service {};

}  // namespace dezaz::social
