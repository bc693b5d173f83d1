#pragma once

#include "rooms/domain/RoomValues.h"
#include "rooms/rest/CatalogueRecords.h"

namespace dezaz::rooms {

// "[-][days.]hh:mm[:ss[.fraction]]", or a whole number of days.
std::optional<TimeSpan> ParsePlanDuration(std::string_view text);
// In hours and minutes, for the screen. A text that is no time span stays as it is.
std::string FormatExpiration(const std::string& initExpiration);
PlanDetail ToPlanDetail(const RoomTypeResult& type);
// The first running discount of a type of that kind.
std::optional<RoomSale> FindRoomSale(const std::vector<RoomTypeResult>& types, bool isVipRoom);

}  // namespace dezaz::rooms
