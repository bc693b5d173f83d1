/*
 * Merges a received JSON presence table into the client's rows. The text is parsed as a whole, the
 * lists that describe one update are cleared, and each row then goes to the spectators or the
 * players by its current status. Last, player rows whose logical id the update did not mention are
 * emptied. Slots are reused rather than erased, so the remaining players keep their positions.
 */
#include "realtime/link/MatchPresencesTableDataStructure.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::realtime {
namespace {

std::vector<MatchPresenceTableItem> ReadPresenceRows(const std::string& text) {
    using namespace server::NodeJsonExtention;
    const JsonNode table = *JsonNode::Parse(text);
    Expect(table.IsArray(), "The presence table is not an array");
    std::vector<MatchPresenceTableItem> rows;
    for (const JsonNode& row : table.Items()) {
        rows.push_back({GetInt(row, "logical_id"), GetString(row, "user_id"), GetString(row, "user_username"),
                        AgentStatus(GetInt(row, "user_stat")), AgentStatus(GetInt(row, "prev_user_stat"))});
    }
    return rows;
}

}  // namespace

void MatchPresencesTableDataStructure::UpdateTheTableBasedOnReceivedString(const std::string& rawString) {
    Log::Info("~~~~~~~~~~ RAW ~~~~~~~~~~\n{}", rawString);
    // Parsing comes before the first clear, so a text that fails to parse leaves the previous
    // update's state whole.
    const auto rows = ReadPresenceRows(rawString);
    // The players' rows are not cleared with the rest, because incoming rows are matched against
    // them by username.
    spectatorTable.clear();
    tableIndexesWithChangedStats.clear();
    tableSpectatorIndexes.clear();
    logicalIds.clear();
    for (const MatchPresenceTableItem& row : rows) {
        // Spectators' ids are collected here as well as players' ids.
        logicalIds.push_back(row.logicalId);
        AddOrUpdateTableItem(row);
    }
    // This has to follow the loop: it compares against logicalIds, which is complete only now.
    RemoveExtraUser();
    Log::Info("presencesTable.Count : {0}   spectatorTable count : {1}", presencesTable.size(), spectatorTable.size());
}

void MatchPresencesTableDataStructure::AddOrUpdateTableItem(const MatchPresenceTableItem& received) {
    Log::Info("user status {0}", received.currentStatus);
    received.currentStatus == AgentStatus::Spectator ? AddOrUpdateSpectatorsTableItem(received)
                                                     : AddOrUpdatePlayersTableItem(received);
}

void MatchPresencesTableDataStructure::AddOrUpdatePlayersTableItem(const MatchPresenceTableItem& received) {
    bool isKnown = false;
    for (int position = 0; position < std::ssize(presencesTable); ++position) {
        auto& row = presencesTable[position];
        // The username decides who a row belongs to, as the uid changes with each connection.
        // Emptied slots are skipped.
        if (!row || row->username != received.username) continue;
        isKnown = true;
        // A returning player is a new user of the service, and can be addressed by the new id only.
        row->uid = received.uid;
        row->currentStatus = received.currentStatus;
        row->previousStatus = received.previousStatus;
        Log::Info("------logicalid is {0}. i is : {1}, local Logical id is: {2}-------", received.logicalId, position,
                  row->logicalId);
        // The row keeps the logical id it was created with. If that equals the received one, the
        // row's position is reported, otherwise the received id itself: a row at position 1 with
        // id 1 reports 1 for a received 1, and 3 for a received 3.
        tableIndexesWithChangedStats.push_back(row->logicalId == received.logicalId ? position : received.logicalId);
    }
    if (isKnown) return;

    // The first emptied slot is taken before the vector grows. A new player is not entered among
    // the changed indexes.
    auto* freeSlot = FindIf(presencesTable, [](const auto& row) { return !row; });
    (freeSlot ? *freeSlot : presencesTable.emplace_back()) = received;
    Log::Info("Added new presence for user {0}. Status: {1}, Previous Status: {2}", received.username,
              received.currentStatus, received.previousStatus);
}

void MatchPresencesTableDataStructure::AddOrUpdateSpectatorsTableItem(const MatchPresenceTableItem& received) {
    // The table was cleared at the start of the update, so this catches a name that occurs twice
    // in one text. The first row wins.
    if (std::ranges::count(spectatorTable, received.username, &MatchPresenceTableItem::username)) return;
    spectatorTable.push_back(received);
    tableSpectatorIndexes.push_back(received.logicalId);
    Log::Info("Added new Spectator for user {0}. Status: {1}, Previous Status: {2}", received.username,
              received.currentStatus, received.previousStatus);
}

void MatchPresencesTableDataStructure::RemoveExtraUser() {
    for (auto& row : presencesTable) {
        // The slot is reset, not erased, so later rows do not move. With ids 0, 1 and 2 in place
        // and an update that lists 0 and 2, position 1 becomes empty and id 2 stays at position 2.
        if (!row || Contains(logicalIds, row->logicalId)) continue;
        Log::Info("iTEM TO REMOVE currentItem {} Status is {}", row->logicalId, row->currentStatus);
        Log::Info("REMOVED {}", row->logicalId);
        row.reset();
    }
}

}  // namespace dezaz::realtime
