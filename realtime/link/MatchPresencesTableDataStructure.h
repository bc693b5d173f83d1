#pragma once

#include "realtime/link/MatchPresenceTableItem.h"

namespace dezaz::realtime {

// The client's copy of who is in the match. The players' rows accumulate; all else describes the last update.
class MatchPresencesTableDataStructure {
public:
    // Fails, and changes nothing, when the text is not a table.
    void UpdateTheTableBasedOnReceivedString(const std::string& rawString);

    const PlayerRows& GetPresencesTable() const { return presencesTable; }
    const SpectatorRows& GetSpectatorTable() const { return spectatorTable; }
    // Positions in the players' rows. One may lie beyond them or name an emptied slot.
    const std::vector<int>& GetItemsWithChangedStatsIndexes() const { return tableIndexesWithChangedStats; }
    const std::vector<int>& GetSpectatorIndex() const { return tableSpectatorIndexes; }

private:
    void AddOrUpdateTableItem(const MatchPresenceTableItem& received);
    void AddOrUpdatePlayersTableItem(const MatchPresenceTableItem& received);
    void AddOrUpdateSpectatorsTableItem(const MatchPresenceTableItem& received);
    void RemoveExtraUser();

    PlayerRows presencesTable;
    SpectatorRows spectatorTable;
    std::vector<int> tableIndexesWithChangedStats;
    std::vector<int> tableSpectatorIndexes;
    std::vector<int> logicalIds;
};

}  // namespace dezaz::realtime
