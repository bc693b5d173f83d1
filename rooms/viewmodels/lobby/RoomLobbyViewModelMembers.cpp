/*
 * Brings players into the member list and hands the room to a new owner. A joining member is
 * listed at once with what the event tells, then a queued WelcomeMember completes his data and may
 * ask for a seat for him. An ownership change is applied at once, and its slow part runs in
 * TakeOverRoom. State is checked again after waits, since members and owner can change meanwhile.
 */
#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/viewmodels/lobby/LobbyRequests.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {
namespace {

constexpr int handOverPauseMilliseconds = 1000;

}  // namespace

Task<> RoomLobbyViewModel::LoadLocalPlayersAsync() {
    if (hasLoadedLocalPlayers_) co_return;
    const auto players = co_await Services().api->GetPlayer();
    // Two callers can wait for this answer together, and the exchange lets only the first one
    // apply it. It stands last, so a failed answer leaves the flag unset and a later call tries
    // again.
    if (!players.Success || !players.Data || HasEnded() || std::exchange(hasLoadedLocalPlayers_, true)) co_return;
    for (const PlayerDto& player : *players.Data) {
        if (IsBlank(localPlayerUuid_)) localPlayerUuid_ = player.Uuid;
        if (IsLocalPlayer(player)) members_.AddMember(player);
    }
    RefreshAccessState();
    NotifyRoomStateChanged();
}

// An event may name a player by his uuid alone, and requests need his id.
Task<PlayerDto> RoomLobbyViewModel::ResolvePlayerAsync(PlayerDto player) {
    // The member list is asked first. Only if the id, uuid or name is still missing does the
    // server get a request.
    player = members_.Complete(player);
    if (player.Id > 0 && !IsBlank(player.Uuid) && !IsBlank(player.ProfileName)) co_return player;
    const auto participants = co_await LoadRoomParticipantsAsync();
    if (!participants) co_return player;
    for (const ParticipantDto& each : *participants) {
        if (!each.Player) continue;
        if (IdentityMatches(each.Player->Uuid, player.Uuid) ||
            IdentityMatches(each.Player->VelkorId, player.VelkorId)) {
            co_return MergePlayerData(*each.Player, player);
        }
    }
    // The player may still lack an id here, so callers that send one must check it.
    co_return player;
}

void RoomLobbyViewModel::OnMemberJoined(const RoomMemberChangeEvent& event) {
    if (IsBlank(event.Player.Uuid)) return;
    departed_.Remove(event.Player.Uuid);
    arrived_.Put(event.Player);
    members_.AddMember(event.Player);
    NotifyRoomStateChanged();
    eventQueue_.Enqueue([this, player = event.Player] { return WelcomeMember(player); });
}

Task<> RoomLobbyViewModel::WelcomeMember(PlayerDto player) {
    if (HasEnded()) co_return;
    player = co_await ResolvePlayerAsync(player);
    // He may have left during the wait, and adding him now would bring him back.
    if (HasEnded() || HasGone(player.Uuid)) co_return;
    members_.AddMember(player);
    NotifyRoomStateChanged();
    TryForceJoinToTable(player);
}

void RoomLobbyViewModel::OnOwnershipChanged(const RoomOwnershipChangedEvent& event) {
    if (IsBlank(event.NewOwner.Uuid)) return;
    const PlayerDto previous = members_.Complete(event.PreviousOwner.value_or(PlayerDto()));
    const PlayerDto next = members_.Complete(event.NewOwner);
    // Table snapshots that were begun before this event carry the old revision, so ApplyTableState
    // does not put the former owner back.
    ++ownerRevision_;
    SetOwnerId(next.Uuid);
    NotifyRoomStateChanged();
    OwnershipChanged.Emit(previous, next);
    if (IsLocalOwner()) TakeOverRoom(previous, next);
}

// Not queued: its waits would hold up every event behind it.
Task<> RoomLobbyViewModel::TakeOverRoom(PlayerDto previous, PlayerDto next) {
    co_await ForceOwnerToTable(next);
    co_await RefreshTableJoinRequestsAsync();
    co_await Delay(handOverPauseMilliseconds);
    // The room may have passed on again during the waits, and the former owner may have gone.
    if (HasEnded() || !IsLocalOwner() || !RoomPlayers().Contains(previous.Uuid) || IsLocalPlayer(previous)) co_return;
    if (!co_await ChangeMemberRole(members_.Complete(previous).Id, RoleType::Player)) {
        Log::Warning("[RoomLobbyViewModel] The former owner did not get the role of a player.");
    }
}

}  // namespace dezaz::rooms
