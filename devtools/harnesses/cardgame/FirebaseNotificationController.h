#pragma once

#include "engine/async/Task.h"
#include "engine/scene/Component.h"

namespace dezaz::devtools {

// Listens to the push service, and can tell the backend this device's token. No token reaches the log.
class FirebaseNotificationController final : public Component {
public:
    // Only when none is stored, or the stored one is due again.
    Task<> SendToken(std::string token);
    // Three attempts at most.
    Task<> SendTokenToServer(std::string token);

    int resendTokenDayInterval = 15;

private:
    void OnStart() override { CheckDependencies(); }
    Task<> CheckDependencies();
    void OnCheckDependenciesFininshed();
    Task<> GetTokenAsync();
};

}  // namespace dezaz::devtools
