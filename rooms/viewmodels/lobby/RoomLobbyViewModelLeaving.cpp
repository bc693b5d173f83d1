/*
 * Takes the local player out of the room and drops other members when they go. Leaving by choice,
 * by kick or ban, or by a 404 from the server runs through RequestLeaveRoom, which lets one
 * request pass and sends it with LeaveRoomAsync. A removed room skips that request and is only
 * cleaned up locally. hasLeft_ can be taken back by MarkLocalPlayerStayed, but not once
 * hasRequestedLeaveRoom_ is set.
 */
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/service/RoomMarkers.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {
namespace {

void ForgetRoomMarkers() {
    RoomOwnerPrefs::ClearOwnerRoomId();
    RoomMembershipPrefs::ClearJoinedRoomId();
}

}  // namespace

void RoomLobbyViewModel::LeaveWithScreen() {
    if (!HasEnded()) RequestLeaveRoom(true, true, true);
}

void RoomLobbyViewModel::MarkLocalPlayerLeft() {
    hasLeft_ = true;
    tableWatch_.Kill();
}

void RoomLobbyViewModel::MarkLocalPlayerStayed() {
    // The exchange clears hasLeft_ and tells whether it was set, so a call without an earlier
    // MarkLocalPlayerLeft reloads nothing.
    if (hasRequestedLeaveRoom_ || !std::exchange(hasLeft_, false)) return;
    isMarkedAsOwner_.reset();
    RefreshAccessState();
    LoadTablePlayers();
}

void RoomLobbyViewModel::RequestLeaveRoom(bool clearOwnerRoomCache, bool useOwnerLeave, bool disconnectRealtime) {
    // A kick notice that follows the player's own leave finds the flag set and sends no second
    // request.
    if (std::exchange(hasRequestedLeaveRoom_, true)) return;
    MarkLocalPlayerLeft();
    if (!isTutorial_) LeaveRoomAsync(clearOwnerRoomCache, useOwnerLeave, disconnectRealtime);
}

Task<> RoomLobbyViewModel::LeaveRoomAsync(bool clearOwnerRoomCache, bool useOwnerLeave, bool disconnectRealtime) {
    const auto self = Shared(this);
    const auto api = Services().api;
    const auto connection = Services().connection;
    Services().voiceChat->LeaveRoom();
    // Before the wait: the process may be ending, or the player may be in his next room by the time of the answer.
    if (clearOwnerRoomCache && IsLocalOwner()) RoomOwnerPrefs::ClearOwnerRoomId();
    RoomMembershipPrefs::ClearJoinedRoomId();
    // The request is made before the socket is closed but awaited last, so a slow answer does not
    // delay the disconnect.
    const auto exit = IsLocalOwner() && useOwnerLeave ? api->OwnerLeave() : api->ExitRoom();
    RunLoggingFailure([&] { connection->LeaveRoom(roomId_); });
    if (disconnectRealtime) RunLoggingFailure([&] { connection->Disconnect(false); });
    co_await exit;
}

void RoomLobbyViewModel::OnMemberRemoved(const RoomMemberChangeEvent& event, const Signal<>& ownNotice) {
    if (IsLocalPlayer(event.Player)) {
        RequestLeaveRoom(true, true, true);
        return ownNotice.Emit();
    }
    // A participant list that was asked for before he went may still name him. The entry in
    // departed_ outlives such a list.
    departed_.Put(event.Player);
    arrived_.Remove(event.Player.Uuid);
    members_.RemoveMember(event.Player.Uuid);
    // The payment is tied to the player who made it, so the ready price counts as unpaid again
    // when he goes.
    if (IdentityMatches(event.Player.Uuid, paidByPlayerId_)) {
        paidByPlayerId_.clear();
        pricing_.SetReadyPricePaid(false);
    }
    NotifyRoomStateChanged();
}

void RoomLobbyViewModel::OnMemberLeft(const RoomMemberChangeEvent& event) {
    OnMemberRemoved(event, ShowRoomKickedPopupRequested);
}

void RoomLobbyViewModel::OnMemberBanned(const RoomMemberChangeEvent& event) {
    OnMemberRemoved(event, ShowRoomBannedPopupRequested);
}

void RoomLobbyViewModel::OnRoomClosed(const RoomMemberChangeEvent& event) {
    ForgetRoomMarkers();
    RoomClosedReceived.Emit(event.Player);
}

void RoomLobbyViewModel::OnRoomRemoved(const std::string& roomId) {
    if (isDisposed_ || isGoingToMatch_ || !IsSameRoom(roomId)) return;
    const auto self = Shared(this);
    ForgetRoomMarkers();
    // The markers are cleared even for a player who has already left, but he gets no popup.
    if (hasLeft_) return;
    MarkLocalPlayerLeft();
    Services().voiceChat->LeaveRoom();
    ShowRoomRemovedPopupRequested.Emit();
}

// Nobody could tell him while his socket was down.
Task<> RoomLobbyViewModel::LeaveIfPutOut() {
    Services().api->InvalidateMyRoomCache();
    const auto room = co_await Services().api->GetMyRoom();
    // The server may not know a room yet that has just been made.
    if (room.StatusCode != 404 || appliedRecord_ == 0 || HasEnded()) co_return;
    RequestLeaveRoom(true, true, true);
    ShowRoomKickedPopupRequested.Emit();
}

}  // namespace dezaz::rooms
