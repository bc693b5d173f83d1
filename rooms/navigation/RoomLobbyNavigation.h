#pragma once

#include "engine/async/Task.h"
#include "rooms/domain/PlayerDto.h"
#include "rooms/domain/RoomValues.h"
#include "rooms/service/ToastService.h"
#include "rooms/views/View.h"

namespace dezaz::rooms {

class RoomLobbyViewModel;

// Keeps the lobby that is shown, and opens all that lies over it.
class RoomLobbyNavigation : public Object {
public:
    enum class Arrival { Created, Joined };

    Task<> OpenLobby(RoomSummary room, Arrival arrival);
    const std::shared_ptr<RoomLobbyViewModel>& CurrentLobby() const { return lobby_; }
    void SetCurrentRoomLobbyViewModel(std::shared_ptr<RoomLobbyViewModel> lobby);
    void DisposeCurrentRoomLobby();
    // Empty without a lobby.
    std::string CurrentRoomId() const;
    bool IsCurrentRoomTransitioningToGameplayAfterMatchMade() const;
    // An owner keeps his room.
    void RequestCurrentRoomLeaveForShutdown();

    // Members
    void ShowRoomPlayerAction(const PlayerDto& player, ViewPlacement placement, ViewDirection direction);
    void ShowSpectatorPlayerAction(const PlayerDto& player);
    void ShowSpectatorGuestPlayerAction(const PlayerDto& player);
    void ShowGodhoodRequestPopup(const std::string& requestUuid);
    void TryTransferOwnership();
    Task<> ForceJoinTable(PlayerDto player);

    // Voices
    void ToggleLocalMicrophone();
    void ToggleMicrophone(const std::string& logicalId);

    // Panels
    // Closes the inspector when it is open.
    void ShowRoomInspector();
    void OpenRoomRequests();
    void ShowReportRoom();
    Task<> ShowRoomDetail();
    void ShowRoomFeePaid(const PlayerDto& player);

    // Questions and notices
    void ShowPayGameFeeConfirm();
    void ShowStartMatchConfirm();
    void ShowAlreadyPaidPopup();
    void ShowReportWillBeReviewedPopup();
    void ShowRoomAlreadyReportedPopup();
    void ShowTableJoinRequestSentPopup();
    void ShowTableJoinRequestFailedPopup(const std::string& message);
    void ShowTableJoinRequestResultToast(const std::string& message, ToastType type);
    void ShowRoomRemovedPopup();
    void ShowRoomBannedPopup();
    void ShowRoomKickedPopup();
    void ShowTableKickedPopup();
    void ShowBecameOwnerPopup();
    void ShowMatchStartedToast(const std::string& detail);
    void ShowMatchStartFailedToast(const std::string& detail);
    void ShowMatchStartedNotAtTablePopup();
    Task<> CompleteTutorialAndReturnToRoomList();

private:
    std::shared_ptr<RoomLobbyViewModel> lobby_;
};

}  // namespace dezaz::rooms
