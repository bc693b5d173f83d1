#pragma once

#include "engine/async/Task.h"
#include "foundation/locator/Service.h"

namespace dezaz::rooms {

// Registered once the room feature is ready.
class DeeplinkJoinHandler : public foundation::Service {
public:
    // Whether the player got into the room of that invitation.
    virtual Task<bool> TryJoin(std::string url) = 0;
};

}  // namespace dezaz::rooms
