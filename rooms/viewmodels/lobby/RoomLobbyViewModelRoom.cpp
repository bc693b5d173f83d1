/*
 * Keeps the room's name, VIP state, expiry and invite setting in step with the server. Pushed
 * summaries and the answer of GetMyRoom pass through the same setters, which tell the screen of
 * the change. Both sources are checked against the lobby's own room before name, VIP state and
 * expiry are taken. After a socket join the table is read anew and voice chat is entered.
 */
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/service/RoomSummaryMapper.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {

void RoomLobbyViewModel::SetRoomName(const std::string& name) {
    if (IsBlank(name)) return;
    roomName_ = name;
    RoomNameChanged.Emit(roomName_);
}

void RoomLobbyViewModel::SetVipRoom(bool isVip) {
    // The sale of a room that has just become VIP may set a new discount, which later updates must leave alone.
    if (isVip && !isVip_) pricing_.SetDiscount(0);
    isVip_ = isVip;
    NotifyRoomStateChanged();
}

void RoomLobbyViewModel::SetExpiration(std::optional<DateTime> expirationTimeUtc) {
    expirationTimeUtc_ = expirationTimeUtc;
    ExpirationChanged.Emit(expirationTimeUtc);
}

void RoomLobbyViewModel::SetDeepLinkInviteAvailability(bool canInvite) {
    canInviteViaDeepLink_ = canInvite;
    NotifyRoomStateChanged();
}

void RoomLobbyViewModel::SyncRoomSummary(const RoomSummary& room) {
    if (!IsSameRoom(room.RoomId)) return;
    SetRoomName(room.Name);
    // A summary can raise the room to VIP but not take it back. Likewise a blank name or a default
    // end time leaves the present value alone.
    if (room.IsVip) SetVipRoom(true);
    if (room.EndTime != DateTime()) SetExpiration(room.EndTime);
}

void RoomLobbyViewModel::OnRoomInfoUpdated(const RoomInfoUpdatedEvent& event) {
    // An update that does not state the setting leaves it as it is.
    if (event.Room.StatedDeepLink) SetDeepLinkInviteAvailability(*event.Room.StatedDeepLink);
    SyncRoomSummary(event.Room);
}

Task<> RoomLobbyViewModel::HandleRoomUpgradedAsync(RoomSummary room) {
    SyncRoomSummary(room);
    co_await RefreshCurrentRoomAsync();
    // The event depends on isVip_ alone, so it is also sent when the refresh failed but the
    // summary had already said VIP.
    if (isVip_ && !HasEnded()) RoomUpgradedToVipReceived.Emit();
}

Task<> RoomLobbyViewModel::RefreshCurrentRoomAsync() {
    if (!TalksToServer()) co_return;
    const auto busy = roomRefresh_.TryEnter();
    // A second caller returns at once and does not wait for the refresh that is under way.
    if (!busy) co_return;
    Services().api->InvalidateMyRoomCache();
    const auto answer = co_await Services().api->GetMyRoom();
    if (HasEnded()) co_return;
    if (!answer.Success || !answer.Data) {
        co_return Log::Warning("[RoomLobbyViewModel] RefreshCurrentRoomAsync failed: {}", Log::OneLine(answer.Error));
    }
    const GetRoomResponse& room = *answer.Data;
    // An answer without a RoomId is matched by its Uuid instead.
    if (!IsSameRoom(IsBlank(room.RoomId) ? room.Uuid : room.RoomId)) co_return;
    SetRoomName(room.Name);
    if (RoomSummaryMapper::IsVipRoomType(room.RoomType)) SetVipRoom(true);
    if (const DateTime end = room.Expiration; end != DateTime()) SetExpiration(end);
}

// The socket also joins anew after it was cut, and the events of that time are lost.
Task<> RoomLobbyViewModel::HandleRoomJoinedAsync() {
    const std::string joinedRoomId = Services().connection->LastJoinedRoomId();
    // A blank joined id is accepted. Only the id of a different room stops the work.
    if (HasEnded() || (!IsBlank(joinedRoomId) && !EqualsIgnoringCase(joinedRoomId, roomId_))) co_return;
    // Before the first record has been applied there is nothing to catch up on, so no read is
    // started from here.
    if (appliedRecord_ > 0) LoadTablePlayers();
    // Voice chat is joined under the player's uuid, so that must be known first.
    if (IsBlank(localPlayerUuid_)) co_await LoadLocalPlayersAsync();
    if (!HasEnded() && !IsBlank(localPlayerUuid_)) co_await Services().voiceChat->JoinRoom(localPlayerUuid_, roomId_);
}

}  // namespace dezaz::rooms
