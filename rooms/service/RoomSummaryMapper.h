/*
 * Declares the mapping of server records to room summaries, and the rules for reading a room's
 * type from a number or from text.
 */
#pragma once

#include "rooms/domain/RoomSummary.h"
#include "rooms/rest/RoomRecords.h"

namespace dezaz::rooms::RoomSummaryMapper {

// Applies to list items, whose type is a number; IsVipRoomType serves the textual one.
inline constexpr int vipRoomTypeId = 2;

RoomSummary FromRoomResponse(const GetRoomResponse& room);
RoomSummary FromRoomListItem(const GetRoomListItemResponse& room);
JoinType FromRoomType(int roomType, std::string_view joinType = {});
bool IsVipRoomType(std::string_view roomType);

}  // namespace dezaz::rooms::RoomSummaryMapper
