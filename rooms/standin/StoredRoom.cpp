/*
 * Describes the stored room types to the reflection layer by listing their fields, and finds or
 * counts a room's members with a pass over the whole list.
 */
#include "rooms/standin/StoredRoom.h"

#include <algorithm>

#include "engine/reflect/Reflect.h"

namespace dezaz::standin::hub {

REFLECT(Member, id, isSeated, isReady)
REFLECT(Petition, kind, id, uuid, from, about, madeAt)
REFLECT(Payment, playerId, coins)
REFLECT(StoredRoom, number, id, uuid, tableUuid, name, state, isVip, isPrivate, password, admitsByLink, linkCode,
        expiration, matchCount, ownerId, gameMasterId, members, petitions, banned, reporters, payerId, payments)

Member* StoredRoom::Find(int playerId) {
    const auto found =
        std::find_if(members.begin(), members.end(), [&](const Member& each) { return each.id == playerId; });
    // Points into the members vector, so adding or removing members can invalidate it. Null means
    // that the player is not a member.
    return found == members.end() ? nullptr : &*found;
}

int StoredRoom::SeatedCount() const {
    return std::count_if(members.begin(), members.end(), [](const Member& member) { return member.isSeated; });
}

}  // namespace dezaz::standin::hub
