/*
 * Follows the game master's seat: invitations, refusals, arrivals and demotions. The former role
 * of an invited player is kept under the invitation's uuid until he refuses, which restores it, or
 * takes the seat, which drops it. godRevision_ orders additions and removals, as an addition may
 * have to wait for the player's details.
 */
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "rooms/viewmodels/lobby/LobbyRequests.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {

void RoomLobbyViewModel::RegisterPendingGodhoodRoleRollback(const std::string& requestUuid, const PlayerDto& player,
                                                            RoleType originalRole) {
    // RestoreRole asks the server by numeric Id, so a player without a positive one could not be
    // restored. A second entry for the same invitation replaces the first.
    if (!IsBlank(requestUuid) && player.Id > 0)
        pendingGodhoodRoleRollbacks_[ToLower(requestUuid)] = {player, originalRole};
}

void RoomLobbyViewModel::OnBeingGodRequest(const GodhoodRealtimeEvent& event) {
    if (!IsBlank(event.RequestUuid) && IsLocalPlayer(event.TargetPlayer)) {
        ShowGodhoodRequestPopupRequested.Emit(event.RequestUuid);
    }
}

Task<> RoomLobbyViewModel::HandleBeingGodRejectedAsync(GodhoodRealtimeEvent event) {
    // Taking the entry out makes a repeated refusal harmless: it finds nothing and ends.
    // RestoreRole gets copies, as the entry is gone when this method returns.
    const auto rollback = pendingGodhoodRoleRollbacks_.extract(ToLower(event.RequestUuid));
    return rollback ? RestoreRole(rollback.mapped().player, rollback.mapped().role) : Task<>();
}

// Only the owner sets roles, and never his own.
Task<> RoomLobbyViewModel::RestoreRole(PlayerDto player, RoleType role) {
    if (!IsLocalOwner() || IsLocalPlayer(player) || HasGone(player.Uuid)) co_return;
    if (!co_await ChangeMemberRole(player.Id, role)) {
        Log::Warning("[RoomLobbyViewModel] A member did not get his former role back.");
    }
}

bool RoomLobbyViewModel::PromoteLocalVisiblePlayerToGod() {
    const PlayerDto* local = RoomPlayers().Find(localPlayerUuid_);
    if (!local) return false;
    // Passes a copy, because local points into the very lists that Move changes.
    members_.Move(PlayerDto(*local), LobbyPlace::GodSeat);
    NotifyRoomStateChanged();
    return true;
}

void RoomLobbyViewModel::OnGodAdded(const GodhoodRealtimeEvent& event) {
    // If A is added as number 1 and B as number 2, a late answer for A finds the counter at 2 and
    // does not unseat B.
    if (!IsBlank(event.TargetPlayer.Uuid)) HandleGodAddedAsync(event.TargetPlayer, ++godRevision_);
}

Task<> RoomLobbyViewModel::HandleGodAddedAsync(PlayerDto player, int revision) {
    player = co_await ResolvePlayerAsync(player);
    if (revision != godRevision_ || HasEnded() || HasGone(player.Uuid)) co_return;
    // He has taken the seat, so a refusal that comes late must not put him back in his former
    // role.
    std::erase_if(pendingGodhoodRoleRollbacks_,
                  [&](const auto& entry) { return IdentityMatches(entry.second.player.Uuid, player.Uuid); });
    members_.Move(player, LobbyPlace::GodSeat);
    NotifyRoomStateChanged();
}

void RoomLobbyViewModel::OnGodRemoved(const GodhoodRealtimeEvent&) {
    // Raised even when the seat is empty here, since an addition may still be waiting for its
    // details and must not fill the seat afterwards.
    ++godRevision_;
    if (!members_.GodPlayer()) return;
    // A copy, for the move empties the seat this is read from.
    const PlayerDto former = *members_.GodPlayer();
    members_.Move(former, LobbyPlace::Table);
    NotifyRoomStateChanged();
    // Every member's lobby gets here, but RestoreRole goes on only in the owner's.
    if (!IdentityMatches(former.Uuid, leavingTableUuid_)) RestoreRole(former, RoleType::Player);
}

}  // namespace dezaz::rooms
