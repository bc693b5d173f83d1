#pragma once

#include "engine/base/Result.h"
#include "engine/base/Signal.h"
#include "engine/reactive/Commands.h"
#include "rooms/domain/RoomSummary.h"
#include "rooms/viewmodels/ErrorMessageType.h"

namespace dezaz::rooms {

struct RoomInfoUpdatedEvent;

// The owner's settings. The properties hold what he has edited, which the server learns when he confirms.
class RoomSettingsViewModel final : public Object {
public:
    // The fallback is what the lobby knows of the room. It serves when the server does not answer or, being
    // preferred, in its place.
    RoomSettingsViewModel(RoomSummary fallback, bool preferFallback, bool canInviteByRole);

    Task<> LoadRoomData();

    void UpdateRoomName(std::string name);
    void UpdateRoomPassword(std::string password);
    void ToggleRoomType(bool isPrivate);
    void ToggleCanJoinViaDeepLink(bool canJoin);
    void ToggleReadyRoom(bool isReady);
    // Makes a missing password an error, which it is not before the owner has had his turn.
    void ShowPasswordErrors();

    const RoomSummary& SavedRoom() const { return saved_; }
    void ShareInviteLink() const;
    // Asks first whether the room is to be passed on or deleted.
    void LeaveRoom();
    void OpenConvertToVipView() const;
    void ChangeRoomInfo() const;

    DynamicProperty<std::string> CurrentRoomName;
    DynamicProperty<JoinType> CurrentJoinType;
    DynamicProperty<bool> CanJoinViaDeepLink;
    DynamicProperty<bool> IsReadyRoom;
    DynamicProperty<bool> IsVipRoom;
    DynamicProperty<std::string> RoomDetail;
    DynamicProperty<bool> CanInvite;
    DynamicProperty<bool> CanConfirm;
    DynamicProperty<ErrorMessageType> ErrorMessage{ErrorMessageType::None};

    AsyncCommand ConfirmChangesCommand{[this] { return ExecuteConfirmChanges(); }};
    AsyncCommand ExitRoomCommand{[this] { return ExecuteLeave(Leaving::PassRoomOn); }};
    AsyncCommand DeleteRoomCommand{[this] { return ExecuteLeave(Leaving::DeleteRoom); }};
    // Buys the VIP plan's first duration.
    AsyncCommand ConvertToVipCommand{[this] { return ExecuteConvertToVip(); }};

    Signal<> OnRoomUpdated;
    // With the server's words, which may be none.
    Signal<ErrorMessageType, const std::string&> Failed;

private:
    enum class Leaving { PassRoomOn, DeleteRoom };

    void ApplyRoomData(const RoomSummary& room);
    void OnRoomInfoUpdated(const RoomInfoUpdatedEvent& event);
    void OnRoomRenamed(const std::string& name);
    void SetEndTime(DateTime endTime);
    // Derives all that follows from the saved and the edited values.
    void ValidateInputs();
    void SetBusy(bool isBusy);
    void Fail(ErrorMessageType error, const std::string& reason);
    Task<> ExecuteConfirmChanges();
    Task<> ExecuteLeave(Leaving leaving);
    Task<> ExecuteConvertToVip();

    RoomSummary saved_;
    const bool preferFallback_;
    const bool canInviteByRole_;
    std::string roomPassword_;
    bool shouldShowPasswordError_ = false;
    bool isBusy_ = false;
};

}  // namespace dezaz::rooms
