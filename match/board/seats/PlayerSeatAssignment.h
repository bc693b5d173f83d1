#pragma once

#include <map>
#include <vector>

namespace dezaz::match {

enum class TableKind { Normal, WithGameMaster };

// Who sits where. Whatever cannot be seated throws an Error that says why.
class PlayerSeatAssignment {
public:
    // The players take the seats in their order, less as many of the removal order's first seats as are not needed.
    static PlayerSeatAssignment Build(int totalSeatCount, const std::vector<int>& seatRemovalOrder,
                                      const std::vector<int>& orderedLogicalIds, TableKind kind);

    int GetSeatIndex(int logicalId) const;
    const std::map<int, int>& LogicalIdToSeatIndex() const { return logicalIdToSeatIndex_; }
    const std::map<int, int>& SeatIndexToLogicalId() const { return seatIndexToLogicalId_; }

private:
    void AddAssignment(int logicalId, int seatIndex);

    std::map<int, int> logicalIdToSeatIndex_;
    std::map<int, int> seatIndexToLogicalId_;
};

// Both give the roster's indices in seating order: the local player first, the game master last.
std::vector<size_t> OrderRoster(const std::vector<int>& roster, int localPlayer);
std::vector<size_t> OrderGameMasterRoster(const std::vector<int>& roster, int localPlayer, int gameMaster);

}  // namespace dezaz::match
