#pragma once

#include <string>

#include "engine/base/Signal.h"

namespace dezaz::rooms {

// Tells the lobby and the settings of a rename that the server has accepted:  Global<RoomNameSync>()
struct RoomNameSync {
    void Publish(const std::string& roomName) const { RoomNameChanged.Emit(roomName); }

    Signal<const std::string&> RoomNameChanged;
};

}  // namespace dezaz::rooms
