#pragma once

#include <string>

#include "engine/base/Signal.h"
#include "engine/reactive/Commands.h"

namespace dezaz::rooms {

// A name that a room is given later is shorter by one than the longest it can be made with.
inline constexpr int longestNewRoomName = 12;
bool IsValidNewRoomName(std::string_view name);

// Renames the player's own room, and changes nothing else.
class RoomEditSettingsViewModel final : public Object {
public:
    void UpdateRoomName(std::string name);

    DynamicProperty<bool> CanConfirm;
    AsyncCommand ConfirmCommand{[this] { return Confirm(); }};
    Signal<> OnConfirmed;

private:
    Task<> Confirm();

    std::string roomName_;
};

}  // namespace dezaz::rooms
