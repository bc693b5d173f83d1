/*
 * Turns a presence message into an updated table, finds this user's row in it, then hands the
 * table to the listeners. A separate list holds the presences of the match, filled through
 * AddPresenceInMatch and ReplacePresenceInMatch. The converters join the two: logical ids lead to
 * user ids by way of the table, and user ids lead to presences by way of the list.
 */
#include "realtime/link/NakamaMatchPresenceManager.h"

#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchmaker.h"

namespace dezaz::realtime {

void NakamaMatchPresenceManager::NakamaMatchPresenceUpdateCallback(const std::string& message) {
    matchPresencesTable.UpdateTheTableBasedOnReceivedString(message);
    // Runs before the listeners are called, so that GetThisUserID and GetThisUserAgentStatus
    // already agree with the table they are given.
    RefreshThisUser();
    Log::Info("presence table received : {}", message);
    if (connection_->Matchmaker().GetMatchmakingStatus() != NakamaMatchmakingStatus::Done) {
        onPresenceTableUpdateCallbacksforLobby.Emit(matchPresencesTable);
    }
    onPresenceTableUpdateCallbacks.Emit(matchPresencesTable);
}

void NakamaMatchPresenceManager::RefreshThisUser() {
    const std::string username = connection_->GetThisUserUsername();
    const auto* row = FindIf(GetSpectatorPresencesTable(), [&](const auto& item) { return item.username == username; });
    // Spectators are searched first, so a user with a row in both tables counts as a spectator.
    // With a row in neither, the last id and status stay; they start as -2 and Nil.
    if (!row) row = GetThisUserDataInPresenceTable();
    if (!row) return;
    agentType = row->currentStatus;
    thisUserLogicalID = row->logicalId;
}

void NakamaMatchPresenceManager::RegisterCallBackForMatchPresenceUpdate(Listener action) {
    onPresenceTableUpdateCallbacks.Connect(std::move(action));
}

void NakamaMatchPresenceManager::RegisterCallBackForMatchPresenceLobbyUpdate(Listener action) {
    onPresenceTableUpdateCallbacksforLobby.Connect(std::move(action));
}

void NakamaMatchPresenceManager::ReplacePresenceInMatch(const UserPresence& presence) {
    // A user who comes back must not be held twice, so what is held under his id goes before the
    // new presence is appended.
    std::erase_if(presencesInMatch, [&](const UserPresence& held) { return held.userId == presence.userId; });
    AddPresenceInMatch(presence);
}

std::vector<std::string> NakamaMatchPresenceManager::ConvertLogicalIdsToUserIds(
    const std::vector<int>& playerIds) const {
    std::vector<std::string> userIds;
    for (const auto& row : GetUserPresencesTable()) {
        // The result follows the order of the table, not that of playerIds, and an id without a
        // row is left out.
        if (row && Contains(playerIds, row->logicalId)) userIds.push_back(row->uid);
    }
    // The host sends a new spectator the state of the match, which nobody else must get.
    for (const auto& row : GetSpectatorPresencesTable()) {
        if (Contains(playerIds, row.logicalId)) userIds.push_back(row.uid);
    }
    return userIds;
}

std::vector<UserPresence> NakamaMatchPresenceManager::ConvertUserIdsToPresences(
    const std::vector<std::string>& userIds) const {
    std::vector<UserPresence> presences;
    for (const UserPresence& presence : presencesInMatch) {
        if (Contains(userIds, presence.userId)) presences.push_back(presence);
    }
    return presences;
}

std::optional<int> NakamaMatchPresenceManager::ConvertUserIdToLogicalId(const std::string& userId) const {
    // Without this, an empty id would match a row whose uid is empty.
    if (userId.empty()) return {};
    const auto isHis = [&](const MatchPresenceTableItem& row) { return row.uid == userId; };
    const auto* row = FindRow(GetUserPresencesTable(), isHis);
    if (!row) row = FindIf(GetSpectatorPresencesTable(), isHis);
    return row ? std::optional(row->logicalId) : std::nullopt;
}

const MatchPresenceTableItem* NakamaMatchPresenceManager::GetThisUserDataInPresenceTable() const {
    const std::string username = connection_->GetThisUserUsername();
    return FindRow(GetUserPresencesTable(), [&](const auto& row) { return row.username == username; });
}

}  // namespace dezaz::realtime
