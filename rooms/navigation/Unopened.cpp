// Until the lobby and the confirmation popup are there.
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/navigation/RoomSettingsNavigation.h"

namespace dezaz::rooms {

// The parameters have no names because no body here reads them, which also avoids unused-parameter
// warnings. Each definition must match its header's signature exactly, and a body written
// elsewhere has to replace the one here, since two definitions of one member do not link.
void RoomListNavigation::ShowJoinFailed(const std::string&) {}
// An empty Task means there is nothing to wait for, as in ZezuvEviSocketClient::Connect, which
// returns one when the socket is already up. The room and the arrival are dropped, so no lobby
// exists afterwards.
Task<> RoomLobbyNavigation::OpenLobby(RoomSummary, Arrival) {
    return {};
}
void RoomLobbyNavigation::SetCurrentRoomLobbyViewModel(std::shared_ptr<RoomLobbyViewModel>) {}
void RoomLobbyNavigation::DisposeCurrentRoomLobby() {}
// With no lobby there is no current room, so the id is an empty text, and a comparison with a real
// room id finds no match.
std::string RoomLobbyNavigation::CurrentRoomId() const {
    return {};
}
// Empty braces value-initialise the bool to false, so a caller is told that no lobby is on its way
// into a match.
bool RoomLobbyNavigation::IsCurrentRoomTransitioningToGameplayAfterMatchMade() const {
    return {};
}
void RoomLobbyNavigation::RequestCurrentRoomLeaveForShutdown() {}
void RoomLobbyNavigation::ShowRoomPlayerAction(const PlayerDto&, ViewPlacement, ViewDirection) {}
void RoomLobbyNavigation::ShowSpectatorPlayerAction(const PlayerDto&) {}
void RoomLobbyNavigation::ShowSpectatorGuestPlayerAction(const PlayerDto&) {}
void RoomLobbyNavigation::ShowGodhoodRequestPopup(const std::string&) {}
void RoomLobbyNavigation::TryTransferOwnership() {}
// The player comes by value, so a body that suspends keeps its own copy after the caller's
// argument is gone. OwnerRejoinAsync takes its room id in the same way.
Task<> RoomLobbyNavigation::ForceJoinTable(PlayerDto) {
    return {};
}
void RoomLobbyNavigation::ToggleLocalMicrophone() {}
void RoomLobbyNavigation::ToggleMicrophone(const std::string&) {}
void RoomLobbyNavigation::ShowRoomInspector() {}
void RoomLobbyNavigation::OpenRoomRequests() {}
void RoomLobbyNavigation::ShowReportRoom() {}
Task<> RoomLobbyNavigation::ShowRoomDetail() {
    return {};
}
void RoomLobbyNavigation::ShowRoomFeePaid(const PlayerDto&) {}
void RoomLobbyNavigation::ShowPayGameFeeConfirm() {}
void RoomLobbyNavigation::ShowStartMatchConfirm() {}
void RoomLobbyNavigation::ShowAlreadyPaidPopup() {}
void RoomLobbyNavigation::ShowReportWillBeReviewedPopup() {}
void RoomLobbyNavigation::ShowRoomAlreadyReportedPopup() {}
void RoomLobbyNavigation::ShowTableJoinRequestSentPopup() {}
void RoomLobbyNavigation::ShowTableJoinRequestFailedPopup(const std::string&) {}
void RoomLobbyNavigation::ShowTableJoinRequestResultToast(const std::string&, ToastType) {}
void RoomLobbyNavigation::ShowRoomRemovedPopup() {}
void RoomLobbyNavigation::ShowRoomBannedPopup() {}
void RoomLobbyNavigation::ShowRoomKickedPopup() {}
void RoomLobbyNavigation::ShowTableKickedPopup() {}
void RoomLobbyNavigation::ShowBecameOwnerPopup() {}
void RoomLobbyNavigation::ShowMatchStartedToast(const std::string&) {}
void RoomLobbyNavigation::ShowMatchStartFailedToast(const std::string&) {}
void RoomLobbyNavigation::ShowMatchStartedNotAtTablePopup() {}
Task<> RoomLobbyNavigation::CompleteTutorialAndReturnToRoomList() {
    return {};
}
void RoomSettingsNavigation::ShowRoomSettings() {}
Task<> RoomSettingsNavigation::ShareInviteLinkAsync() {
    return {};
}
void RoomSettingsNavigation::ShowConvertToVipSuccessPopup() {}
void RoomSettingsNavigation::ShowConvertToVipFailedPopup(const std::string&) {}
void RoomSettingsNavigation::HandleRoomConvertedToVip() {}
void RoomSettingsNavigation::HandleDeepLinkAvailabilityUpdated(bool) {}
void RoomSettingsNavigation::HandleExpirationUpdated(std::optional<DateTime>) {}
Task<> RoomSettingsNavigation::ShowVipRoomSaleAsync() {
    return {};
}
// Neither action is run or stored, so whatever a caller hangs on the player's answer does not
// start through this call.
void RoomSettingsNavigation::ShowLeaveRoomConfirm(Action, Action) {}
// This and the next two keep no state, so calling them twice or in another order makes no
// difference here.
void RoomSettingsNavigation::PrepareRoomLeave() {}
void RoomSettingsNavigation::CancelRoomLeave() {}
void RoomSettingsNavigation::NotifyRoomLeft() {}
void RoomSettingsNavigation::ShowRoomList() {}
Task<> RoomSettingsNavigation::ShowOwnerRejoinPromptIfNeeded() {
    return {};
}
// The action is ignored whatever its value, and the caller gets the same empty task as from
// OpenLobby.
Task<> RoomSettingsNavigation::HandleSettingsAction(RoomActionType) {
    return {};
}
Task<> RoomSettingsNavigation::LeaveTableAsync() {
    return {};
}
Task<> RoomSettingsNavigation::OwnerRejoinAsync(std::string) {
    return {};
}
Task<> RoomSettingsNavigation::HandleOwnerLeaveRequestAsync() {
    return {};
}

}  // namespace dezaz::rooms
