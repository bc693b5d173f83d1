#pragma once

#include "engine/async/Task.h"

// The server-run match that the player last entered, as the device remembers it.
namespace dezaz::meta {

bool HasStoredServerMatch();
void ForgetServerMatch();
// Asks the game server whether it still runs. A no forgets the match; without an answer it is kept, for the next try.
Task<bool> CanUserRejoinToZura();

}  // namespace dezaz::meta
