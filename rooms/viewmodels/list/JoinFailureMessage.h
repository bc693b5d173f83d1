#pragma once

#include <string>

#include "rooms/domain/RoomValues.h"

namespace dezaz::rooms {

// The server's own words, else ours for the reason.
std::string GetJoinFailureMessage(const JoinRoomResult& result);

}  // namespace dezaz::rooms
