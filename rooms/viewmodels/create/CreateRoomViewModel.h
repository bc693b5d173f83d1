#pragma once

#include "engine/reactive/DynamicProperty.h"
#include "rooms/domain/RoomValues.h"
#include "rooms/viewmodels/ErrorMessageType.h"

namespace dezaz::rooms {

// The first step of making a room. It creates nothing: it hands its request to the choice of a plan.
class CreateRoomViewModel final {
public:
    CreateRoomViewModel() { ValidateCanCreate(); }

    void UpdateRoomName(std::string name);
    void UpdateRoomPassword(std::string password);
    void SetJoinType(JoinType joinType);
    void SetCanJoinViaDeepLink(bool canJoin) { request_.DeepLinkAvailability = canJoin; }
    const CreateRoomDto& Request() const { return request_; }
    void ConfirmCreateRoom() const;

    DynamicProperty<ErrorMessageType> ErrorMessage;
    DynamicProperty<bool> CanCreate;

private:
    void ValidateCanCreate();

    CreateRoomDto request_;
};

}  // namespace dezaz::rooms
