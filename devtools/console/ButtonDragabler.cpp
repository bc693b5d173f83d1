#include <cmath>

#include "engine/reflect/Reflect.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerEvent.h"

namespace dezaz::devtools {

// Lets a button be carried across the screen. A shorter way than the threshold is still a tap.
struct ButtonDragabler final : Component, IDragHandler {
    bool WantsDrag(const PointerEvent& event) const override {
        const Vec2 way = event.position - event.pressPosition;
        return std::hypot(way.x, way.y) >= dragThreshold;
    }

    void OnDrag(PointerEvent& event) override {
        const Rect room = GetObject().Parent()->GetTransform().LocalRect();
        const Vec2 place = event.PositionIn(*GetObject().Parent());
        GetTransform().SetLocalPosition(
            {std::clamp(place.x, room.x, room.x + room.width), std::clamp(place.y, room.y, room.y + room.height)});
    }

    float dragThreshold = 24;
};

REFLECT(ButtonDragabler, dragThreshold)

}  // namespace dezaz::devtools
