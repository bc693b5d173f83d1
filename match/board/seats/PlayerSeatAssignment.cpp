/*
 * Works out which player sits on which seat and keeps the answer as two maps, one for each
 * direction. The two ordering functions turn a roster into seating order, and Build deals seats to
 * ids in the order it is given, without reordering them itself. The highest seat index is kept for
 * the game master and stays out of the assignment at a normal table. Input that breaks a rule
 * throws before an assignment is returned, so there is no partial result to handle.
 */
#include "match/board/seats/PlayerSeatAssignment.h"

#include <algorithm>
#include <numeric>

#include "engine/base/Error.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "match/link/contract/Response.h"

namespace dezaz::match {
namespace {

// Lists a repeated value once, in order of first appearance: 3, 1, 3, 1, 3 gives 3, 1.
std::vector<int> RepeatedValues(const std::vector<int>& values) {
    std::vector<int> repeated;
    for (int value : values) {
        if (std::ranges::count(values, value) > 1 && !Contains(repeated, value)) repeated.push_back(value);
    }
    return repeated;
}

// Checks the whole order, including entries that this number of players would not use, so a bad
// configuration fails at every table size.
void ValidateRemovalOrder(const std::vector<int>& removalOrder, int normalSeatCount) {
    const std::vector<int> repeated = RepeatedValues(removalOrder);
    Expect(repeated.empty(), "Duplicate values in seatRemovalOrder: {0}.", Join(repeated, ", "));
    for (int seat : removalOrder) {
        Expect(seat >= 0, "seatRemovalOrder cannot contain negative seat indices.");
        // The game master's seat has the index normalSeatCount, just past the normal range, so it
        // is tested before the range check to get its own message.
        Expect(seat != normalSeatCount, "seatRemovalOrder cannot contain the dedicated Game Master seat.");
        Expect(seat < normalSeatCount, "seatRemovalOrder contains seat {0}, outside the normal-seat range 0..{1}.",
               seat, normalSeatCount - 1);
    }
}

// Takes the ids by value because the game master is cut out of the list; the others keep their
// order. Duplicates are refused first, so removing one entry is enough to be rid of him.
std::vector<int> NormalPlayersOf(std::vector<int> logicalIds, TableKind kind) {
    const std::vector<int> repeated = RepeatedValues(logicalIds);
    Expect(repeated.empty(), "Duplicate logical player assignments: {0}.", Join(repeated, ", "));
    const bool hasGameMaster = RemoveFirst(logicalIds, gameMasterId);
    if (kind == TableKind::Normal) {
        Expect(!hasGameMaster, "Logical player {0} was received as a normal player.", gameMasterId);
    } else {
        Expect(hasGameMaster, "Game Master mode did not receive logical player {0}.", gameMasterId);
    }
    return logicalIds;
}

// Counts round the table from first: first 2 and count 5 give 2, 3, 4, 0, 1. It needs first to be
// no greater than count.
std::vector<size_t> IndicesFrom(size_t first, size_t count) {
    std::vector<size_t> indices(count);
    std::iota(indices.begin(), indices.end(), 0);
    std::rotate(indices.begin(), indices.begin() + first, indices.end());
    return indices;
}

}  // namespace

// With 6 seats in all, the removal order 4, 1, 3 and three normal players, 5 seats are normal and
// 2 players are missing. Seats 4 and 1 go, the players take 0, 2 and 3 in turn, and a game master
// would take 5.
PlayerSeatAssignment PlayerSeatAssignment::Build(int totalSeatCount, const std::vector<int>& seatRemovalOrder,
                                                 const std::vector<int>& orderedLogicalIds, TableKind kind) {
    Expect(totalSeatCount >= 2,
           "Player seat configuration must contain normal seats and one dedicated Game Master seat.");
    const int normalSeatCount = totalSeatCount - 1;
    ValidateRemovalOrder(seatRemovalOrder, normalSeatCount);
    const std::vector<int> players = NormalPlayersOf(orderedLogicalIds, kind);
    const int missing = normalSeatCount - static_cast<int>(players.size());
    // Together with the next check this keeps missing between 0 and the length of the order, which
    // the iterator arithmetic below relies on.
    Expect(missing >= 0, "Received {0} normal players, but only {1} normal seats are configured.", players.size(),
           normalSeatCount);
    Expect(missing <= std::ssize(seatRemovalOrder), "Missing-player count {0} exceeds seat-removal order length {1}.",
           missing, seatRemovalOrder.size());

    const std::vector<int> removed(seatRemovalOrder.begin(), seatRemovalOrder.begin() + missing);
    PlayerSeatAssignment assignment;
    auto player = players.begin();
    // The removed seats are distinct and within range, so exactly as many seats remain as there
    // are players, and the iterator never runs past the last one.
    for (int seat = 0; seat < normalSeatCount; ++seat) {
        if (!Contains(removed, seat)) assignment.AddAssignment(*player++, seat);
    }
    if (kind == TableKind::WithGameMaster) assignment.AddAssignment(gameMasterId, normalSeatCount);
    return assignment;
}

int PlayerSeatAssignment::GetSeatIndex(int logicalId) const {
    Expect(logicalIdToSeatIndex_.contains(logicalId), "No visual seat assigned to logical player {0}.", logicalId);
    return logicalIdToSeatIndex_.at(logicalId);
}

// Both maps must be written together to stay inverses of each other. That also needs each id and
// each seat to be added once, which Build ensures.
void PlayerSeatAssignment::AddAssignment(int logicalId, int seatIndex) {
    logicalIdToSeatIndex_[logicalId] = seatIndex;
    seatIndexToLogicalId_[seatIndex] = logicalId;
}

// Gives indices rather than ids, so that lists parallel to the roster can be put in the same
// order. For the roster 4, 7, 9 and local player 7 the result is 1, 2, 0.
std::vector<size_t> OrderRoster(const std::vector<int>& roster, int localPlayer) {
    const int first = IndexOf(roster, localPlayer);
    Expect(first >= 0, "Local player {0} is missing from the roster.", localPlayer);
    return IndicesFrom(first, roster.size());
}

std::vector<size_t> OrderGameMasterRoster(const std::vector<int>& roster, int localPlayer, int gameMaster) {
    Expect(gameMaster == gameMasterId, "Expected Game Master logical player {0}, received {1}.", gameMasterId,
           gameMaster);
    const int last = IndexOf(roster, gameMaster);
    Expect(last >= 0, "Game Master logical player {0} is missing from the roster.", gameMaster);
    // A local game master is moved to the end anyway, so the others then simply keep the roster's
    // order from index 0.
    const int first = localPlayer == gameMaster ? 0 : IndexOf(roster, localPlayer);
    Expect(first >= 0, "Local player {0} is missing from the Game Master roster.", localPlayer);
    std::vector<size_t> order = IndicesFrom(first, roster.size());
    // With four in the roster, the local player at index 1 and the game master at 3, the order 1,
    // 2, 3, 0 becomes 1, 2, 0 and then 1, 2, 0, 3.
    std::erase(order, static_cast<size_t>(last));
    order.push_back(last);
    return order;
}

}  // namespace dezaz::match
