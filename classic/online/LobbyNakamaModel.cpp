/*
 * Keeps the id of the lobby's host in step with the presence tables. An update goes down one of
 * two paths, a change of host or a plain join or leave, and one that reports the local player's
 * own arrival sets the id as well.
 */
#include "classic/online/LobbyNakamaModel.h"

#include "engine/base/Log.h"
#include "realtime/link/NakamaMatchPresenceManager.h"

namespace dezaz::classic {

LobbyNakamaModel::LobbyNakamaModel(realtime::NakamaMatchPresenceManager& presences)
    : realtime::BaseGameSpecificPresenceChangeHandler(&presences, true) {}

void LobbyNakamaModel::MatchPresenceHasBeenUpdatedCallback(const Table& table) {
    HasHostChanged(table.GetPresencesTable()) ? HandlePresenceUpdateAfterChangeHost(table)
                                              : HandlePresenceUpdateAfterLeaveJoin(table);
    // Checked after either path, because the leave-and-join path does not touch hostId: whoever
    // enters a lobby whose host stays the same would otherwise keep the initial 0.
    if (GetMyStatusChange() == realtime::AgentStatusChange::JustJoined) {
        Log::Info("I HAVE JOINED");
        UpdateNewHostId(table);
    }
}

void LobbyNakamaModel::HandlePresenceUpdateAfterChangeHost(const Table& table) {
    Log::Info("HOST CHANGED");
    UpdateNewHostId(table);
    HandleOwnSideOfHostChange(table);
}

void LobbyNakamaModel::HandlePresenceUpdateAfterLeaveJoin(const Table& table) const {
    switch (GetMyStatusChange()) {
        case realtime::AgentStatusChange::WasHostIsHost: return HandlePresenceUpdateAsHost(table);
        case realtime::AgentStatusChange::WasClientIsClient: return HandlePresenceUpdateAsClient(table);
        case realtime::AgentStatusChange::WasOfflineIsClient: return Log::Info("I HAVE REJOINED");
        default: return;
    }
}

void LobbyNakamaModel::UpdateNewHostId(const Table& table) {
    hostId = realtime::HostIdOf(table.GetPresencesTable());
    Log::Info("HOST ID Updated ==>>> new host id is: {}", hostId);
}

}  // namespace dezaz::classic
