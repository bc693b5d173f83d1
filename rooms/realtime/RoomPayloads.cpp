/*
 * Builds a RoomSummary in layers: the mapper's reading of a room record, then what the record
 * states outright, then the metadata of a change. The Stated fields are set only when the JSON
 * really says something, while their plain twins may hold a default. Later layers win, so the
 * order of the calls in ReadRoomChange matters.
 */
#include "rooms/realtime/RoomPayloads.h"

#include "engine/base/Strings.h"
#include "engine/reflect/Json.h"
#include "rooms/service/RoomSummaryMapper.h"

namespace dezaz::rooms {
namespace {

// What a room and a change of one both may say.
void TakeStatements(RoomSummary& room, const JsonNode& said) {
    // A missing or blank text is skipped, so a partial change does not erase what an earlier layer
    // has set.
    if (const std::string name = TextOf(said["name"]); !IsBlank(name)) room.Name = name;
    if (const std::string& state = said["state"].AsString(); !IsBlank(state)) {
        room.StatedStatus = room.Status = RoomStatusParser::FromState(state);
        room.IsReadyToPlay = RoomStatusParser::IsReadyToPlay(state);
    }
    if (const std::string& joinType = said["join_type"].AsString(); !IsBlank(joinType)) {
        room.StatedJoinType = room.JoinType = ToJoinType(joinType);
    }
    // Tested for being a bool because false is a statement too, and must differ from a missing
    // field.
    if (const JsonNode& link = said["deeplink_availability"]; link.IsBool()) {
        room.StatedDeepLink = room.CanJoinViaDeepLink = link.AsBool();
    }
    if (said["has_god"].IsBool()) room.HasGodState = room.HasGod = said["has_god"].AsBool();
}

void TakeTier(RoomSummary& room, const JsonNode& metadata) {
    if (const std::string& tier = metadata["new_tier"].AsString(); !IsBlank(tier)) {
        room.StatedVip = room.IsVip = RoomSummaryMapper::IsVipRoomType(tier);
    }
    // The type may be a number or a name. It can only raise a room to VIP, so it also overrides a
    // "new_tier" that said otherwise.
    const JsonNode& type = metadata["room_type"];
    if (type.AsInt() == RoomSummaryMapper::vipRoomTypeId || RoomSummaryMapper::IsVipRoomType(type.AsString())) {
        room.StatedVip = room.IsVip = true;
    }
}

}  // namespace

std::string TextOf(const JsonNode& value) {
    return value.IsNumber() ? value.Dump() : value.AsString();
}

RoomSummary ReadRoomPayload(const JsonNode& room) {
    if (room.IsNull()) return {};
    RoomSummary summary = RoomSummaryMapper::FromRoomListItem(*FromJson<GetRoomListItemResponse>(room));
    // A default for records without "join_type"; StatedJoinType stays untouched then.
    summary.JoinType = JoinType::Public;
    summary.HasRecord = true;
    if (room.Contains("room_type")) summary.StatedVip = summary.IsVip;
    TakeStatements(summary, room);
    return summary;
}

RoomSummary ReadRoomChange(const JsonNode& change) {
    RoomSummary room = ReadRoomPayload(change["room"]);
    if (IsBlank(room.RoomId)) room.RoomId = TextOf(change["room_id"]);
    const JsonNode& metadata = change["metadata"];
    TakeStatements(room, metadata);
    TakeTier(room, metadata);
    if (const JsonNode& added = metadata["table_player_added"]; added.IsBool()) {
        // A change of the count, not the count itself: true gives 1, false gives -1, and anything
        // else leaves the field alone.
        room.TableParticipantCountDelta = added.AsBool() ? 1 : -1;
    }
    // The last of these that is there wins.
    for (const char* key : {"endTime", "end_time", "expiration", "new_expiration"}) {
        if (!metadata[key].IsNull()) room.EndTime = *FromJson<ServerTime>(metadata[key]);
    }
    return room;
}

}  // namespace dezaz::rooms
