#pragma once

#include "foundation/locator/Service.h"

namespace dezaz::realtime {

// A service that lasts for one classic match. The meta-gameplay port installs these when it sets a session up, and
// removes all of them when it ends one.
class GameplaySessionService : public foundation::Service {
public:
    // The last call before the service leaves the locator, for what must be closed, such as a voice room.
    virtual void KillSession() {}
};

enum class ClassicVoice { None, TokenAndChannel, RoomAndSpeaker };

// Runs the installers that foundation/app/LayerTables.h names for a match.
void InstallGameplaySessionServices(ClassicVoice voice);
void RemoveGameplaySessionServices();

}  // namespace dezaz::realtime
