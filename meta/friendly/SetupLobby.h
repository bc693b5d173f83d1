#pragma once

#include "social/composition/api/Identifiers.h"

namespace dezaz::meta {

// Whether a lobby is a group's, or one among friends.
using SetupLobby = social::Identifiers::SetupLobby;

}  // namespace dezaz::meta
