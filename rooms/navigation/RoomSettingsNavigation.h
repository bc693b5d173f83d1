#pragma once

#include "engine/async/Task.h"
#include "rooms/domain/RoomSummary.h"
#include "rooms/service/BusyFlag.h"

namespace dezaz::rooms {

// Opens the settings of a lobby, and is the one way from a lobby back to the list.
class RoomSettingsNavigation : public Object {
public:
    // The owner's screen, or a short menu for everybody else.
    void ShowRoomSettings();
    void ShowEditRoomSettings(const std::string& roomName);
    void CloseRoomSettingsViews();
    Task<> ShareInviteLinkAsync();

    void ShowConvertToVip(const std::string& roomId);
    void ShowConvertToVipSuccessPopup();
    void ShowConvertToVipFailedPopup(const std::string& message);
    // What the settings screen has changed, for the lobby behind it.
    void HandleRoomConvertedToVip();
    void HandleDeepLinkAvailabilityUpdated(bool isAvailable);
    void HandleExpirationUpdated(std::optional<DateTime> expiration);
    // The room has become a VIP room, which may come with a sale.
    Task<> ShowVipRoomSaleAsync();
    // The popup fetches the sale itself.
    void ShowRoomSale(bool isVipRoom);

    void ShowLeaveRoomConfirm(Action onExit, Action onDelete);
    // Before the server is asked, so that the lobby does not take the player's own leaving for a removal.
    void PrepareRoomLeave();
    // The server has refused: the lobby goes on.
    void CancelRoomLeave();
    // The server has agreed: leaves the room's channel, clears the joined-room marker and ends the lobby.
    void NotifyRoomLeft();
    void ShowRoomList();
    Task<> ShowOwnerRejoinPromptIfNeeded();

private:
    void ShowOwnerRoomSettings(RoomSummary fallback, bool preferFallback, bool canInvite);
    // Shows the list as it is, or a new one when there is none.
    void RevealRoomList();
    Task<> HandleSettingsAction(RoomActionType action);
    Task<> LeaveTableAsync();
    Task<> OwnerRejoinAsync(std::string roomId);
    Task<> HandleOwnerLeaveRequestAsync();

    BusyFlag vipSaleRefresh_;
};

}  // namespace dezaz::rooms
