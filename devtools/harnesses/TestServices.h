#pragma once

#include "engine/async/Task.h"

namespace dezaz::realtime {
class NakamaManager;
}

// What the test scenes of the connection and the voice have in common.
namespace dezaz::devtools::TestServices {

// The client's root, with its log on and with a store of its own. It does nothing when a root is up already.
void Install();

// Asks the running stand-ins for the addresses and keys of the realtime and voice services, and puts them into the
// fields. False, with a line in the log, when they do not answer.
Task<bool> FetchServers();

// The registered connection; a new one when there is none. It signs in under a name that belongs to the data folder, so
// that it finds its seat again after a restart.
realtime::NakamaManager& Connection();
// Gives it what FetchServers has brought.
void ApplyRealtimeSettings();

}  // namespace dezaz::devtools::TestServices
