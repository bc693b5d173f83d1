#pragma once

#include <string>

#include "engine/async/Task.h"

namespace dezaz::rooms {

// The avatar that the player wears, which is also the picture of his room. Empty when it cannot be read.
Task<std::string> LoadOwnAvatarId();

}  // namespace dezaz::rooms
