#pragma once

#include "engine/async/Task.h"
#include "foundation/locator/Service.h"

namespace dezaz::match {

// The link to the server that runs matches. A build without that engine registers none.
class GameServerConnectionService : public foundation::Service {
public:
    // Ends when the attempt has ended, however it went.
    virtual Task<> ConnectAsync() = 0;
};

}  // namespace dezaz::match
