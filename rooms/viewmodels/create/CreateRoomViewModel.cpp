/*
 * Holds the form of a new room and judges it anew after each change of name, password or join
 * type. ValidateCanCreate puts the outcome into ErrorMessage and CanCreate, which the view can
 * follow, and ConfirmCreateRoom passes the request on once it is valid.
 */
#include "rooms/viewmodels/create/CreateRoomViewModel.h"

#include "rooms/app/ServiceContainer.h"
#include "rooms/domain/RoomRules.h"
#include "rooms/navigation/RoomListNavigation.h"

namespace dezaz::rooms {
namespace {

// The texts of the two "required" errors name the lengths, and so serve for those too.
ErrorMessageType FormErrorFor(ValidationError error) {
    using enum ValidationError;
    switch (error) {
        case PasswordRequired:
        case PasswordTooShort: return ErrorMessageType::PasswordRequired;
        case PasswordTooLong: return ErrorMessageType::PasswordTooLong;
        case RoomNameRequired:
        case RoomNameTooLong: return ErrorMessageType::RoomNameRequired;
        case RoomNameTooShort: return ErrorMessageType::RoomNameTooShort;
        // None also means that the room can be created, so a new validation error needs its own
        // case here to hold the player back.
        default: return ErrorMessageType::None;
    }
}

}  // namespace

void CreateRoomViewModel::UpdateRoomName(std::string name) {
    request_.RoomName = std::move(name);
    ValidateCanCreate();
}

void CreateRoomViewModel::UpdateRoomPassword(std::string password) {
    request_.Password = std::move(password);
    ValidateCanCreate();
}

void CreateRoomViewModel::SetJoinType(JoinType joinType) {
    request_.JoinType = joinType;
    // The whole request is judged and not one field, so a change here can also alter the verdict
    // on the others.
    ValidateCanCreate();
}

void CreateRoomViewModel::ConfirmCreateRoom() const {
    if (CanCreate.Value()) Services().createNavigation->ShowChooseRoomType(request_);
}

void CreateRoomViewModel::ValidateCanCreate() {
    ErrorMessage.SetValue(FormErrorFor(ValidateCreateRoomUseCase::Validate(request_).Error));
    // Derived from the message, which must therefore be set first.
    CanCreate.SetValue(ErrorMessage.Value() == ErrorMessageType::None);
}

}  // namespace dezaz::rooms
