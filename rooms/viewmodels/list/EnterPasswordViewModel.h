/*
 * State behind a room's password prompt: text goes in through one method, two properties tell
 * whether it can be sent, and the command reports its outcome through one of two signals.
 */
#pragma once

#include <string>

#include "engine/base/Signal.h"
#include "engine/reactive/Commands.h"

namespace dezaz::rooms {

class EnterPasswordViewModel final : public Object {
public:
    explicit EnterPasswordViewModel(std::string roomId);

    void UpdateRoomPassword(std::string password);

    DynamicProperty<bool> CanJoin;
    // Empty while the password can be sent.
    DynamicProperty<std::string> RoomPasswordError;
    // The lambda holds a bare this, so the command must not outlive the object.
    AsyncCommand JoinRoomCommand{[this] { return ConfirmJoinRoomAsync(); }};
    Signal<> JoinedSuccessfully;
    Signal<const std::string&> JoinFailed;

private:
    Task<> ConfirmJoinRoomAsync();

    const std::string roomId_;
    std::string roomPassword_;
};

}  // namespace dezaz::rooms
