#pragma once

#include <array>

#include "engine/base/Math.h"
#include "rooms/tutorial/RoomTutorialStep.h"

namespace dezaz::rooms {

// All in the overlay's own space: the origin is its middle, and y points up.

// An empty rectangle adds nothing.
Rect Union(const Rect& first, const Rect& second);
Rect Grown(const Rect& rect, Vec2 by);
// Above, below, left and right of the hole; together they cover the rest of the area.
std::array<Rect, 4> RingAround(const Rect& hole, const Rect& area);

// From the target to the tooltip, each at its point nearest to the other's middle.
std::pair<Vec2, Vec2> ConnectorBetween(const Rect& target, const Rect& tooltip);

struct TooltipPlace {
    Vec2 center;
    RoomTutorialPlacement side;
};

// Beside the target and inside the area. It changes sides when only the other one has room.
TooltipPlace PlaceTooltip(const RoomTutorialStep& step, const Rect& target, Vec2 size, const Rect& area, float gap);

}  // namespace dezaz::rooms
