/*
 * Holds the password typed for one room and sends the join. An edit refreshes CanJoin and the
 * error text together; the command checks CanJoin again before it calls the service, and ends in
 * one of two signals.
 */
#include "rooms/viewmodels/list/EnterPasswordViewModel.h"

#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/viewmodels/list/JoinFailureMessage.h"

namespace dezaz::rooms {

EnterPasswordViewModel::EnterPasswordViewModel(std::string roomId) : roomId_(std::move(roomId)) {
    // An empty field starts out with its error shown and joining disabled.
    UpdateRoomPassword({});
}

void EnterPasswordViewModel::UpdateRoomPassword(std::string password) {
    roomPassword_ = std::move(password);
    CanJoin.SetValue(!IsBlank(roomPassword_));
    RoomPasswordError.SetValue(CanJoin.Value() ? "" : "رمز عبور وارد نشده است");
}

Task<> EnterPasswordViewModel::ConfirmJoinRoomAsync() {
    if (!CanJoin.Value()) co_return;
    // Keeps this object alive while the join is awaited.
    const auto self = Shared(this);
    const JoinRoomDto request{.RoomId = roomId_, .Password = roomPassword_};
    JoinRoomResult result;
    try {
        // The overlay ends with the try block, so it is gone before either signal is raised.
        const LoadingOverlayPresenter::Scope overlay;
        result = co_await Services().joinRoomService->Join(request);
    } catch (const std::exception& failure) {
        result = JoinRoomResult::Failed(JoinRoomFailureReason::RoomIsClosed, failure.what());
    }
    result.Success ? JoinedSuccessfully.Emit() : JoinFailed.Emit(GetJoinFailureMessage(result));
}

}  // namespace dezaz::rooms
