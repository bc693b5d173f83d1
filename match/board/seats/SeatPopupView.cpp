/*
 * Places a popup next to a seat and reports what was chosen in it. The position is computed in the
 * screen's local space, measured from its middle, then held within the edges before the popup
 * opens.
 */
#include "match/board/seats/SeatPopupView.h"

#include <algorithm>
#include <cmath>

#include "engine/reflect/Reflect.h"
#include "engine/ui/layout/Layout.h"

namespace dezaz::match {
namespace {

constexpr float distanceFromSeat = 104;
constexpr float distanceFromScreenEdge = 16;

}  // namespace

REFLECT(SeatPopupView, Base(PopupView))
REFLECT(InGameBubbleOptionPopupView, Base(SeatPopupView), Operation(Choose))

void PlaceBesideSeat(SceneObject& bubbleObject, SceneObject& screen, Vec2 seatInWorld) {
    // Brings the layout up to date first, because the sizes read below depend on it.
    Layout::Now(screen);
    Transform& bubble = bubbleObject.GetTransform();
    const Vec2 half = bubble.Size() / 2;
    const Vec2 from = screen.GetTransform().WorldToLocal().Apply(seatInWorld);
    const int axis = std::abs(from.x) < distanceFromSeat ? 1 : 0;
    Vec2 place = from;
    // Moves towards the middle: with from.x = -300 and half.x = 80, x becomes -300 + 184 = -116.
    place[axis] -= std::copysign(distanceFromSeat + half[axis], from[axis]);
    for (int each : {0, 1}) {
        // A bubble larger than the screen would give a negative limit and reversed clamp bounds;
        // zero centres it instead.
        const float limit = std::max(0.f, screen.GetTransform().Size()[each] / 2 - half[each] - distanceFromScreenEdge);
        place[each] = std::clamp(place[each], -limit, limit);
    }
    bubble.SetAnchoredPosition(place);
}

void SeatPopupView::OpenBeside(const SceneObject& seat) {
    PlaceBesideSeat(*Config().content, GetObject(), seat.GetTransform().WorldPosition());
    OpenPopup();
}

void InGameBubbleOptionPopupView::Choose(Choice choice) {
    ClosePopup();
    Call(onChosen, choice);
}

}  // namespace dezaz::match
