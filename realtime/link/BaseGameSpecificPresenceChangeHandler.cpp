/*
 * Compares the previous and the current status in the rows of a presence table and calls the
 * matching callbacks. GetStatusChange holds the rules; HasJoined, HasRejoined and HasLeft ask it
 * about one row, and the two update methods walk the changed rows with them. A subclass receives
 * the table in MatchPresenceHasBeenUpdatedCallback and can let HandleOwnSideOfHostChange pick the
 * host's or the client's callbacks by this player's own status.
 */
#include "realtime/link/BaseGameSpecificPresenceChangeHandler.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "realtime/link/NakamaMatchPresenceManager.h"

namespace dezaz::realtime {
namespace {

using PresenceHandler = BaseGameSpecificPresenceChangeHandler;

// An index outside the table and one at an empty row both count as no change.
AgentStatusChange ChangeAt(const PlayerRows& rows, int index) {
    if (index < 0 || index >= std::ssize(rows) || !rows[index]) return AgentStatusChange::NoChange;
    return PresenceHandler::GetStatusChange(rows[index]->currentStatus, &*rows[index]);
}

}  // namespace

PresenceHandler::BaseGameSpecificPresenceChangeHandler(Ref<NakamaMatchPresenceManager> presences, bool isFriendly)
    : presences_(std::move(presences)) {
    if (!presences_ || isFriendly) return;
    presences_->RegisterCallBackForMatchPresenceUpdate(
        Bind(this, &PresenceHandler::MatchPresenceHasBeenUpdatedCallback));
}

// Needs the manager, so a handler made without one must not come here.
AgentStatus PresenceHandler::GetMyAgentStatus() const {
    return presences_->GetThisUserAgentStatus();
}

AgentStatusChange PresenceHandler::GetMyStatusChange() const {
    return GetStatusChange(GetMyAgentStatus(), presences_->GetThisUserDataInPresenceTable());
}

AgentStatusChange PresenceHandler::GetStatusChange(AgentStatus agentType, const MatchPresenceTableItem* tableItem) {
    using enum AgentStatus;
    using enum AgentStatusChange;
    // A missing row counts as Empty, so a NonHost without one gives WasClientIsClient, not
    // JustJoined.
    const AgentStatus previous = tableItem ? tableItem->previousStatus : Empty;
    // Nil or Offline to Host also gives WasHostIsHost, so HasJoined and HasRejoined count only
    // players who are NonHost now.
    if (agentType == Host) return previous == NonHost ? WasClientIsHost : WasHostIsHost;
    // Spectator takes this branch too. Host to Offline gives WasHostIsOffline, while Nil to
    // Offline gives NoChange, as no seat was held before.
    if (agentType != NonHost) {
        return previous == NonHost ? WasClientIsOffline : previous == Host ? WasHostIsOffline : NoChange;
    }
    switch (previous) {
        case Nil: return JustJoined;
        case Host: return WasHostIsClient;
        case Offline: return WasOfflineIsClient;
        default: return WasClientIsClient;
    }
}

bool PresenceHandler::HasJoined(const PlayerRows& presencesTable, int index) {
    return ChangeAt(presencesTable, index) == AgentStatusChange::JustJoined;
}

bool PresenceHandler::HasRejoined(const PlayerRows& presencesTable, int index) {
    return ChangeAt(presencesTable, index) == AgentStatusChange::WasOfflineIsClient;
}

bool PresenceHandler::HasLeft(const PlayerRows& presencesTable, int index) {
    const AgentStatusChange change = ChangeAt(presencesTable, index);
    return change == AgentStatusChange::WasClientIsOffline || change == AgentStatusChange::WasHostIsOffline;
}

// Here index is a logical id, not a position in the table.
bool PresenceHandler::JoinSpectator(const SpectatorRows& spectatorTable, int index) {
    return std::ranges::count(spectatorTable, index, &MatchPresenceTableItem::logicalId) > 0;
}

// Only a client turned host counts; a row that goes from Nil straight to Host does not.
bool PresenceHandler::HasHostChanged(const PlayerRows& presencesTable) {
    const auto* newHost = FindRow(presencesTable, [](const auto& row) {
        return row.currentStatus == AgentStatus::Host && row.previousStatus == AgentStatus::NonHost;
    });
    if (newHost) Log::Info("host prev status: {}", newHost->previousStatus);
    return newHost;
}

void PresenceHandler::HandlePresenceUpdateAsHost(const Table& updatedTable) const {
    // Joins are only logged; there is no callback for them.
    for (const int index : updatedTable.GetItemsWithChangedStatsIndexes()) {
        if (HasJoined(updatedTable.GetPresencesTable(), index)) Log::Info("Just Joined");
    }
    ReportLeavesAndRejoins(updatedTable, "host", onLeaveCallbackForHost, onRejoinCallbackForHost);
    ReportSpectators(updatedTable, "calling Spectator join callback for host", onSpectatorJoinCallbackForHost);
}

void PresenceHandler::HandlePresenceUpdateAsClient(const Table& updatedTable) const {
    ReportLeavesAndRejoins(updatedTable, "client", onLeaveCallbackForClient, onRejoinCallbackForClient);
    ReportSpectators(updatedTable, "calling spectator join callback for client", onSpectatorJoinCallbackForClient);
}

void PresenceHandler::ReportLeavesAndRejoins(const Table& table, const char* side, const SeatCallback& onLeave,
                                             const SeatCallback& onRejoin) {
    const PlayerRows& players = table.GetPresencesTable();
    for (const int index : table.GetItemsWithChangedStatsIndexes()) {
        if (HasRejoined(players, index)) {
            Log::Info("calling rejoin callback for {}", side);
            // The row needs no check, since HasRejoined and HasLeft are false for an empty one.
            // The index only finds the row; the callback gets its logical id.
            Call(onRejoin, players[index]->logicalId);
        } else if (HasLeft(players, index)) {
            Log::Info("calling leave callback for {}", side);
            Call(onLeave, players[index]->logicalId);
        }
    }
}

void PresenceHandler::ReportSpectators(const Table& table, const char* logLine, const SeatCallback& onJoin) {
    for (const int logicalId : table.GetSpectatorIndex()) {
        Log::Info(logLine);
        Call(onJoin, logicalId);
    }
}

// Uses a callback of its own, not the one that HandlePresenceUpdateAsClient calls for spectators.
void PresenceHandler::HandleJoinSpectator(const Table& updatedTable) const {
    ReportSpectators(updatedTable, "calling new spectator join callback for client", OnJoinedNewSpectatorForClient);
}

// Hands over the whole spectator table, not the logical id of the one who left.
void PresenceHandler::HandleLeaveSpectator(const Table& updatedTable) const {
    Call(OnLeavedSpectatorForClient, updatedTable.GetSpectatorTable());
}

// A second registration replaces the first.
void PresenceHandler::RegisterOnJoinedNewSpectatorCallbackForClient(SeatCallback action) {
    OnJoinedNewSpectatorForClient = std::move(action);
}

void PresenceHandler::RegisterOnLeavedSpectatorCallbackForClient(Callback<const SpectatorRows&> action) {
    OnLeavedSpectatorForClient = std::move(action);
}

void PresenceHandler::HandleOwnSideOfHostChange(const Table& table) const {
    const AgentStatusChange change = GetMyStatusChange();
    if (change == AgentStatusChange::WasClientIsHost) {
        Log::Info("after change host (new host)");
        // Told first, so that the takeover comes before the leaves and rejoins, which now go to
        // the host's callbacks.
        Call(onChangeHostCallback);
        HandlePresenceUpdateAsHost(table);
    } else if (change == AgentStatusChange::WasClientIsClient || change == AgentStatusChange::WasHostIsClient ||
               GetMyAgentStatus() == AgentStatus::Spectator) {
        // A spectator is recognized by status, since Nil to Spectator gives NoChange. A player who
        // stays host or goes offline gets neither branch.
        Log::Info("after change host (client)");
        HandlePresenceUpdateAsClient(table);
    }
}

}  // namespace dezaz::realtime
