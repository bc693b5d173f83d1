/*
 * Reacts to updates of a lobby's presence table. A changed host is recorded before the own side of
 * the change is handled; otherwise the update is passed on according to the own status. Either
 * way, a member who has just joined then records the current host.
 */
#include "realtime/classic/LobbyNakamaModel.h"

#include "engine/base/Log.h"
#include "realtime/link/NakamaMatchPresenceManager.h"

namespace dezaz::realtime {

LobbyNakamaModel::LobbyNakamaModel(NakamaMatchPresenceManager& presences)
    : BaseGameSpecificPresenceChangeHandler(&presences, true) {}

void LobbyNakamaModel::MatchPresenceHasBeenUpdatedCallback(const Table& table) {
    HasHostChanged(table.GetPresencesTable()) ? HandlePresenceUpdateAfterChangeHost(table)
                                              : HandlePresenceUpdateAfterLeaveJoin(table);
    // Needed because a fresh join matches no case in HandlePresenceUpdateAfterLeaveJoin, which is
    // const and leaves hostId alone.
    if (GetMyStatusChange() == AgentStatusChange::JustJoined) {
        Log::Info("I HAVE JOINED");
        UpdateNewHostId(table);
    }
}

void LobbyNakamaModel::HandlePresenceUpdateAfterChangeHost(const Table& table) {
    Log::Info("HOST CHANGED");
    UpdateNewHostId(table);
    // Comes after the update so that hostId already names the new host.
    HandleOwnSideOfHostChange(table);
}

void LobbyNakamaModel::HandlePresenceUpdateAfterLeaveJoin(const Table& table) const {
    switch (GetMyStatusChange()) {
        case AgentStatusChange::WasHostIsHost: return HandlePresenceUpdateAsHost(table);
        case AgentStatusChange::WasClientIsClient: return HandlePresenceUpdateAsClient(table);
        case AgentStatusChange::WasOfflineIsClient: return Log::Info("I HAVE REJOINED");
        default: return;
    }
}

void LobbyNakamaModel::UpdateNewHostId(const Table& table) {
    hostId = HostIdOf(table.GetPresencesTable());
    Log::Info("HOST ID Updated ==>>> new host id is: {}", hostId);
}

}  // namespace dezaz::realtime
