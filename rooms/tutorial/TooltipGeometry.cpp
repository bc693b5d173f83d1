/*
 * Works out where the tour's tooltip goes and which rectangles surround its target, as plain
 * functions that keep no state. PlaceTooltip grows the target and shrinks the area by the
 * tooltip's size, so that placing and fitting become questions about one point, the tooltip's
 * middle. Grown and RingAround pass their corners through Spanning, which turns a negative size
 * into zero.
 */
#include "rooms/tutorial/TooltipGeometry.h"

#include <algorithm>

namespace dezaz::rooms {
namespace {

constexpr float tooltipEdgeMargin = 8;

Rect Spanning(Vec2 min, Vec2 max) {
    return {min.x, min.y, std::max(max.x - min.x, 0.f), std::max(max.y - min.y, 0.f)};
}

// std::clamp needs its low bound not to exceed its high one, so the rectangle must not have a
// negative size.
Vec2 NearestIn(const Rect& rect, Vec2 point) {
    return {std::clamp(point.x, rect.x, rect.Max().x), std::clamp(point.y, rect.y, rect.Max().y)};
}

RoomTutorialPlacement Opposite(RoomTutorialPlacement side) {
    using enum RoomTutorialPlacement;
    return side == Top ? Bottom : side == Bottom ? Top : side == Left ? Right : Left;
}

// Left and Right make the edges flush: for a target from 400 to 500 and a width of 300, the middle
// is at 550 or 350.
float AlignedX(RoomTutorialTooltipAlignment alignment, const Rect& target, float width) {
    if (alignment == RoomTutorialTooltipAlignment::Left) return target.x + width / 2;
    if (alignment == RoomTutorialTooltipAlignment::Right) return target.Max().x - width / 2;
    return target.Center().x;
}

}  // namespace

Rect Union(const Rect& first, const Rect& second) {
    if (first.IsEmpty()) return second;
    if (second.IsEmpty()) return first;
    return Spanning({std::min(first.x, second.x), std::min(first.y, second.y)},
                    {std::max(first.Max().x, second.Max().x), std::max(first.Max().y, second.Max().y)});
}

// The growth is that of the whole size, half of it on each side. A negative one shrinks.
Rect Grown(const Rect& rect, Vec2 by) {
    return Spanning(rect.Min() - by / 2, rect.Max() + by / 2);
}

std::array<Rect, 4> RingAround(const Rect& hole, const Rect& area) {
    // Corners outside the area are pulled to its edge, so a hole that is partly off the screen
    // still gives panels within it.
    const Vec2 low = NearestIn(area, hole.Min()), high = NearestIn(area, hole.Max());
    return {Spanning({area.x, high.y}, area.Max()), Spanning(area.Min(), {area.Max().x, low.y}),
            Spanning({area.x, low.y}, {low.x, high.y}), Spanning({high.x, low.y}, {area.Max().x, high.y})};
}

std::pair<Vec2, Vec2> ConnectorBetween(const Rect& target, const Rect& tooltip) {
    return {NearestIn(target, tooltip.Center()), NearestIn(tooltip, target.Center())};
}

TooltipPlace PlaceTooltip(const RoomTutorialStep& step, const Rect& target, Vec2 size, const Rect& area, float gap) {
    using enum RoomTutorialPlacement;
    if (step.PreferredPlacement == Center || target.IsEmpty()) return {area.Center(), Center};

    // Its edges are where the tooltip's middle belongs: above a target that ends at 200, with a
    // height of 100 and a gap of 12, that is 200 + 62 = 262.
    const Rect reach = Grown(target, size + Vec2{gap, gap} * 2);
    const float x = AlignedX(step.TooltipAlignment, target, size.x);
    const auto centerAt = [&](RoomTutorialPlacement side) -> Vec2 {
        if (side == Left || side == Right) return {side == Left ? reach.x : reach.Max().x, target.Center().y};
        return {x, side == Bottom ? reach.y : reach.Max().y};
    };
    // Where the middle may lie. The whole tooltip must fit: pulled in, it would cover what it explains.
    const Rect room = Grown(area, -size - Vec2{tooltipEdgeMargin, tooltipEdgeMargin} * 2);
    // This looks at the axis that leads away from the target. Along the other one the clamping
    // below is enough, as it cannot push the tooltip onto the target.
    const auto fitsAt = [&](RoomTutorialPlacement side) {
        const int axis = side == Top || side == Bottom;
        return centerAt(side)[axis] >= room.Min()[axis] && centerAt(side)[axis] <= room.Max()[axis];
    };

    RoomTutorialPlacement side = step.PreferredPlacement;
    if (!fitsAt(side) && fitsAt(Opposite(side))) side = Opposite(side);
    Vec2 center = centerAt(side);
    for (const int axis : {0, 1}) {
        // Without room, the shrunken rectangle has no size and its corner is not the middle: a
        // width of 1100 in an area from -500 to 500 would be clamped to 58 instead of 0.
        center[axis] =
            room.Size()[axis] > 0 ? std::clamp(center[axis], room.Min()[axis], room.Max()[axis]) : area.Center()[axis];
    }
    return {center, side};
}

}  // namespace dezaz::rooms
