#pragma once

namespace dezaz::rooms {

// What is wrong with a room form. The view has the words.
enum class ErrorMessageType {
    RoomNameRequired,
    RoomNameTooShort,
    PasswordRequired,
    PasswordTooLong,
    None,
    CreateRoomFailed,
    UpdateRoomFailed,
    DeleteRoomFailed,
    ExitRoomFailed,
    ConvertToVipFailed,
};

constexpr bool IsPasswordError(ErrorMessageType error) {
    return error == ErrorMessageType::PasswordRequired || error == ErrorMessageType::PasswordTooLong;
}

}  // namespace dezaz::rooms
