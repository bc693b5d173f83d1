#pragma once

#include "engine/async/Task.h"
#include "rooms/domain/PlayerDto.h"
#include "rooms/domain/RoomValues.h"
#include "rooms/service/ToastService.h"
#include "rooms/views/View.h"

namespace dezaz::rooms {

class RoomLobbyViewModel;
struct RoomTutorialStep;

// Keeps the lobby that is shown, and opens all that lies over it.
class RoomLobbyNavigation : public Object {
public:
    enum class Arrival { Created, Joined };

    RoomLobbyNavigation();

    // One that cannot be opened leads back to the list.
    Task<> OpenLobby(RoomSummary room, Arrival arrival);
    // Gives the lobby the running discount, and announces it.
    Task<> OfferSale(bool isVipRoom);
    const std::shared_ptr<RoomLobbyViewModel>& CurrentLobby() const { return lobby_; }
    void DisposeCurrentRoomLobby();
    // Empty without a lobby.
    std::string CurrentRoomId() const;
    bool IsCurrentRoomTransitioningToGameplayAfterMatchMade() const;
    // An owner keeps his room.
    void RequestCurrentRoomLeaveForShutdown();

    // Members
    void ShowRoomPlayerAction(const PlayerDto& player, ViewPlacement placement);
    void ShowSpectatorPlayerAction(const PlayerDto& player);
    void ShowSpectatorGuestPlayerAction(const PlayerDto& player);
    void ShowGodhoodRequestPopup(const std::string& requestUuid);
    void TryTransferOwnership();
    Task<> ForceJoinTable(PlayerDto player);
    Task<> AddFriend(int playerId);

    // Voices
    void ToggleLocalMicrophone();
    void ToggleMicrophone(const std::string& logicalId);

    // Panels
    // Closes the inspector when it is open.
    void ShowRoomInspector();
    void OpenRoomRequests();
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
    void ShowLobby(const RoomSummary& room, RoleType role);
    Task<> ApplyForceJoinPlanAsync(std::string roomType);
    void OnTutorialStepShown(const RoomTutorialStep& step);
    Task<> HandlePayForAllAsync();

    Callback<RoomActionType> HandlerFor(const PlayerDto& player);
    Task<> HandlePlayerAction(RoomActionType action, PlayerDto player);
    Task<> ShowPlayerProfile(int playerId);
    Task<> KickUser(PlayerDto player);
    Task<> BanUser(int playerId);
    Task<> TransferOwnership(int playerId);
    Task<> InviteAsGod(PlayerDto player);
    Task<> AcceptGodhood(std::string requestUuid);
    Task<> DemoteGod();

    std::shared_ptr<RoomLobbyViewModel> lobby_;
    // Of two openings that overlap, the later one counts.
    int openings_ = 0;
};

}  // namespace dezaz::rooms
