/*
 * Keeps room records in a vector, with a map from the lower-case id to the index in it. Whole
 * records replace what is held, while updates are merged field by field. Whatever moves a record
 * in the vector must correct the map as well.
 */
#include "rooms/viewmodels/list/KnownRooms.h"

#include <algorithm>

#include "engine/base/Strings.h"

namespace dezaz::rooms {
namespace {

// Blank texts, zero counts and unset optionals mean "not said" and leave the held value alone.
void CopyWhatIsSaid(const RoomSummary& update, RoomSummary& room) {
    if (!IsBlank(update.Name)) room.Name = update.Name;
    if (!IsBlank(update.HostName)) {
        room.HostName = update.HostName;
        // The theme belongs to the host's name, so it is taken only along with one.
        room.HostProfileTheme = update.HostProfileTheme;
    }
    if (!IsBlank(update.RoomImage)) room.RoomImage = update.RoomImage;
    if (update.EndTime != DateTime{}) room.EndTime = update.EndTime;
    if (update.MemberCount > 0) room.MemberCount = update.MemberCount;
    // A stated count wins; without one the delta is applied. With 3 held, a delta of -1 gives 2,
    // and -5 stops at 0.
    room.TableParticipantCount = update.TableParticipantCount > 0
                                     ? update.TableParticipantCount
                                     : std::max(room.TableParticipantCount + update.TableParticipantCountDelta, 0);
    // Readiness has no "not said" value of its own, so it counts only beside a stated status.
    if (update.StatedStatus) {
        room.Status = *update.StatedStatus;
        room.IsReadyToPlay = update.IsReadyToPlay;
    }
    room.JoinType = update.StatedJoinType.value_or(room.JoinType);
    room.CanJoinViaDeepLink = update.StatedDeepLink.value_or(room.CanJoinViaDeepLink);
    room.IsVip |= update.IsVip;
}

}  // namespace

// The pointer goes into the vector: adding or removing a room may invalidate it.
RoomSummary* KnownRooms::Find(std::string_view roomId) {
    const auto found = positions_.find(ToLower(roomId));
    return found == positions_.end() ? nullptr : &rooms_[found->second];
}

void KnownRooms::Put(const RoomSummary& room) {
    if (IsBlank(room.RoomId)) return;
    RoomSummary* held = Find(room.RoomId);
    if (!held) {
        positions_[ToLower(room.RoomId)] = rooms_.size();
        held = &rooms_.emplace_back();
    }
    // VIP is never taken back, even by a whole record that lacks the mark.
    const bool wasVip = held->IsVip;
    *held = room;
    held->IsVip |= wasVip;
    held->HasGod = room.HasGodState.value_or(room.HasGod);
}

void KnownRooms::Update(const RoomSummary& update) {
    // Updates are not trusted on the game master: a room keeps the mark of its last whole record.
    if (RoomSummary* held = Find(update.RoomId)) {
        CopyWhatIsSaid(update, *held);
    } else if (!IsBlank(update.Name)) {
        Put(update);
    }
}

void KnownRooms::Remove(std::string_view roomId) {
    const auto entry = positions_.extract(ToLower(roomId));
    if (!entry) return;
    rooms_.erase(rooms_.begin() + entry.mapped());
    // Closes the gap in the indices: after index 1 of 0 to 3 is removed, 2 and 3 become 1 and 2,
    // and 0 stays.
    for (auto& [id, position] : positions_) position -= position > entry.mapped();
}

void KnownRooms::KeepOnly(const std::vector<std::string>& roomIds) {
    // Built afresh, so the indices are right from the start and the order follows roomIds. Unknown
    // ids are skipped.
    KnownRooms kept;
    for (const std::string& roomId : roomIds) {
        if (const RoomSummary* room = Find(roomId)) kept.Put(*room);
    }
    *this = std::move(kept);
}

}  // namespace dezaz::rooms
