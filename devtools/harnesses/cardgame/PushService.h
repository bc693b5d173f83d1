#pragma once

#include "engine/async/Task.h"
#include "engine/base/Signal.h"

namespace dezaz::devtools {

// The local form of the push-messaging service, as Global<PushService>().
struct PushService {
    // One random token for each data folder.
    Task<std::string> GetToken();

    bool isAvailable = true;
    Signal<> tokenReceived;
    // With the sender. Only tests raise it.
    Signal<const std::string&> messageReceived;
};

}  // namespace dezaz::devtools
