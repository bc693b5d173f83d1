#pragma once

#include "engine/async/Task.h"
#include "foundation/locator/Service.h"

namespace dezaz::match {

struct ReconnectionFailedException : Error {
    using Error::Error;
};

// Brings the link to the game server back before it is needed.
class GameServerSocketReconnectionService final : public Object, public foundation::Service {
public:
    bool IsSocketConnected() const;
    // Tries three times, then fails with a ReconnectionFailedException.
    Task<> Reconnect();
};

}  // namespace dezaz::match
