/*
 * Decides who may sit at the table and moves members between table and spectators. Seating by
 * force is the owner's task: TryForceJoinToTable asks for it through a signal, while
 * ForceOwnerToTable sends the request for the owner himself. Taking a player off goes through
 * TakeOffTable, where the role must change along with the seat, because ApplyPlaces seats everyone
 * who has the role of a player. Events from the server change the local list, and the handlers
 * skip members who are no longer in the room.
 */
#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/viewmodels/lobby/LobbyRequests.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {
namespace {

constexpr int defaultSeatLimit = 12;
constexpr int ownerSeatAttempts = 8;
constexpr int ownerSeatPauseMilliseconds = 300;

}  // namespace

bool RoomLobbyViewModel::HasFreeSeat() const {
    // Without a maximum the minimum serves as the limit: a maximum of 0 and a minimum of 9 give 9
    // seats. With neither known it is 12.
    const int limit = maxTablePlayers_ > 0   ? maxTablePlayers_
                      : minTablePlayers_ > 0 ? minTablePlayers_
                                             : defaultSeatLimit;
    return TablePlayers().Count() < limit;
}

bool RoomLobbyViewModel::CanAcceptNewTablePlayer(const PlayerDto& player) const {
    // A player who already sits at the table is accepted even when it is full, since he needs no
    // further seat.
    return !IsBlank(player.Uuid) && (TablePlayers().Contains(player.Uuid) || HasFreeSeat());
}

void RoomLobbyViewModel::SetForceJoinRoom(bool forceJoin) {
    // Only a real change goes on to the spectators. When the setting is switched off,
    // TryForceJoinToTable returns at its first check for each of them.
    if (std::exchange(isForceJoinRoom_, forceJoin) == forceJoin) return;
    for (const PlayerDto& spectator : members_.Spectators()) TryForceJoinToTable(spectator);
}

void RoomLobbyViewModel::TryForceJoinToTable(const PlayerDto& player) {
    // Requests name a player by his id, so one without an id is passed over until WelcomeMember
    // has completed him.
    if (!isForceJoinRoom_ || HasEnded() || !IsLocalOwner() || IsLocalPlayer(player) || player.Id < 1) return;
    if (members_.PlaceOf(player.Uuid) == LobbyPlace::Spectator && HasFreeSeat()) {
        ForceJoinPlayerToTableRequested.Emit(player);
    }
}

Task<> RoomLobbyViewModel::ForceOwnerToTable(std::optional<PlayerDto> announcedOwner) {
    if (!TalksToServer()) co_return;
    if (IsBlank(ownerId_)) {
        const auto room = co_await Services().api->GetMyRoom();
        // An ownership event may have named the owner during the wait. It is newer than this
        // answer, hence the second look at ownerId_.
        if (IsBlank(ownerId_) && room.Success && room.Data && room.Data->Owner) SetOwnerId(room.Data->Owner->Uuid);
    }
    if (IsBlank(localPlayerUuid_)) co_await LoadLocalPlayersAsync();
    PlayerDto owner = announcedOwner.value_or(PlayerDto());
    // The announced owner only lends his other data. The uuid is the one the lobby holds now.
    owner.Uuid = ownerId_;
    for (int attempt = 0; attempt < ownerSeatAttempts; ++attempt) {
        if (HasEnded() || !IsLocalOwner()) co_return;
        owner = co_await ResolvePlayerAsync(owner);
        // Only a missing id is tried again, for at most 8 times 300 ms, or 2.4 seconds of pauses.
        // Once the id is known, one join request is sent and the loop ends.
        if (owner.Id < 1) {
            co_await Delay(ownerSeatPauseMilliseconds);
            continue;
        }
        const auto table = co_await CurrentTableUuid(Services().api);
        if (table && !HasEnded()) co_await Services().api->ForceJoinTable(*table, owner.Id);
        co_return NotifyRoomStateChanged();
    }
    Log::Warning("[RoomLobbyViewModel] ForceOwnerToTable timed out waiting for room table readiness.");
}

bool RoomLobbyViewModel::CanKickTablePlayer(const PlayerDto& player) const {
    return IsLocalOwner() && !IsBlank(player.Uuid) && !IsLocalPlayer(player);
}

Task<> RoomLobbyViewModel::KickTablePlayer(PlayerDto player) {
    const auto busy = request_.TryEnter();
    if (!busy || !TalksToServer()) co_return;
    leavingTableUuid_ = player.Uuid;
    const Result<> outcome = co_await TakeOffTable(members_.Complete(player));
    // Cleared on success and failure alike, before any error is shown.
    leavingTableUuid_.clear();
    if (!outcome) ShowError(outcome.Message());
}

Task<Result<>> RoomLobbyViewModel::TakeOffTable(PlayerDto player) {
    const auto api = Services().api;
    const auto table = co_await CurrentTableUuid(api);
    if (!table) co_return table.GetFailure();
    // The game master must be demoted before his role and seat are touched. If that fails, the
    // rest is not tried.
    if (IdentityMatches(player.Uuid, GodId())) {
        const auto demotion = co_await api->DemoteGod(*table);
        if (!demotion.Success) co_return Failure{FailureText(demotion)};
    }
    // A failure here is only logged, and the player is still taken off the table.
    if (!co_await ChangeMemberRole(player.Id, RoleType::Spectator)) {
        Log::Warning("[RoomLobbyViewModel] A member who is taken off the table did not get the role of a spectator.");
    }
    const KickFromTableRequest request{player.Id};
    const auto kick = co_await api->KickFromTable(*table, request);
    if (!kick.Success) co_return Failure{FailureText(kick)};
    co_return {};
}

Task<> RoomLobbyViewModel::AddPlayerGrantedSeatAsync(RoomMemberChangeEvent event) {
    const PlayerDto player = co_await ResolvePlayerAsync(event.Player);
    // The lookup may have waited, so he may have left the room by now. Without an id he is not
    // seated.
    if (player.Id < 1 || HasEnded() || HasGone(player.Uuid)) co_return;
    members_.AddPlayerToTable(player);
    NotifyRoomStateChanged();
}

Task<> RoomLobbyViewModel::HandlePlayerRevokedSeatAsync(RoomMemberChangeEvent event) {
    if (!RoomPlayers().Contains(event.Player.Uuid)) co_return;
    const PlayerDto player = members_.Complete(event.Player);
    members_.AddSpectator(player);
    NotifyRoomStateChanged();
    // With the role of a player, the next table record would seat him again.
    if (!IsLocalOwner() || IsLocalPlayer(player) || IdentityMatches(player.Uuid, GodId())) co_return;
    if (!co_await ChangeMemberRole(player.Id, RoleType::Spectator)) {
        Log::Warning("[RoomLobbyViewModel] A member who left the table did not get the role of a spectator.");
    }
}

void RoomLobbyViewModel::OnPlayerRoleChanged(const PlayerRoleChangedEvent& event) {
    if (!RoomPlayers().Contains(event.TargetPlayer.Uuid)) return;
    if (ToRoleType(event.NewRoleName) == RoleType::Player) members_.AddPlayerToTable(event.TargetPlayer);
    NotifyRoomStateChanged();
}

void RoomLobbyViewModel::OnTablePlayerKicked(const RoomMemberChangeEvent& event) {
    // AddSpectator would list a member again who has already left the room.
    if (HasGone(event.Player.Uuid)) return;
    members_.AddSpectator(event.Player);
    NotifyRoomStateChanged();
    if (IsLocalPlayer(event.Player)) ShowTableKickedPopupRequested.Emit();
}

}  // namespace dezaz::rooms
