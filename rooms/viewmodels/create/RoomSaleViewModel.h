#pragma once

#include <optional>

#include "engine/async/Task.h"
#include "rooms/domain/RoomValues.h"

namespace dezaz::rooms {

namespace RoomSaleViewModel {

// The sale that is worth a popup: absent without one, and when it takes nothing off.
Task<std::optional<RoomSale>> Fetch(bool isVipRoom);

}  // namespace RoomSaleViewModel

}  // namespace dezaz::rooms
