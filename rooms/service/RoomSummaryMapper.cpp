/*
 * Builds the summary of a room from either of two server records. FromFields fills what both
 * share, and each public mapper adds what its record tells in its own way: the full record gives
 * the room type as text, the list item as a number.
 */
#include "rooms/service/RoomSummaryMapper.h"

#include "engine/base/Strings.h"

namespace dezaz::rooms::RoomSummaryMapper {
namespace {

RoomSummary FromFields(const RoomFields& room) {
    RoomSummary summary{.RoomId = room.RoomId,
                        .Name = room.Name,
                        .MemberCount = room.MemberCount,
                        .Status = RoomStatusParser::FromState(room.State),
                        .IsReadyToPlay = RoomStatusParser::IsReadyToPlay(room.State),
                        .CanJoinViaDeepLink = room.DeeplinkAvailability,
                        .DeepLinkCode = room.DeeplinkCode};
    // A record may come without its owner; the host's name, theme and picture then keep their
    // defaults.
    if (room.Owner) {
        summary.HostName = room.Owner->ProfileName;
        summary.HostProfileTheme = room.Owner->ProfileTheme();
        summary.RoomImage = room.Owner->Avatar.Current;
    }
    return summary;
}

}  // namespace

RoomSummary FromRoomResponse(const GetRoomResponse& room) {
    RoomSummary summary = FromFields(room);
    // Only the full record falls back to the room's own name. A list item without an owner keeps
    // an empty host name.
    if (summary.HostName.empty()) summary.HostName = room.Name;
    summary.TableParticipantCount = room.Capacity;
    // Either text may tell the join type, and the greater enum value wins. The order of the values
    // in JoinType therefore matters here.
    summary.JoinType = std::max(ToJoinType(room.JoinType), ToJoinType(room.RoomType));
    summary.IsVip = IsVipRoomType(room.RoomType);
    summary.EndTime = room.Expiration;
    return summary;
}

RoomSummary FromRoomListItem(const GetRoomListItemResponse& room) {
    RoomSummary summary = FromFields(room);
    summary.TableParticipantCount = room.TableParticipantCount;
    summary.HasGod = room.HasGod;
    summary.JoinType = FromRoomType(room.RoomType, room.JoinType);
    summary.IsVip = room.RoomType == vipRoomTypeId;
    summary.EndTime = room.Expiration;
    return summary;
}

JoinType FromRoomType(int roomType, std::string_view joinType) {
    // A join type given in words outranks the number. Without one, 1 means private and any other
    // number public, the VIP type 2 included.
    if (!IsBlank(joinType)) return ToJoinType(joinType);
    return roomType == 1 ? JoinType::Private : JoinType::Public;
}

// The name may have been typed on an Arabic keyboard.
bool IsVipRoomType(std::string_view roomType) {
    return Contains(ToLower(roomType), "vip") || Contains(ReplaceAll(roomType, "ي", "ی"), "ویژه");
}

}  // namespace dezaz::rooms::RoomSummaryMapper
