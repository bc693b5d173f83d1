#pragma once

#include "engine/base/Math.h"
#include "engine/base/Ref.h"

namespace dezaz {

class SceneObject;

// Places are screen pixels from the bottom left.
struct PointerEvent {
    Vec2 position;
    Vec2 pressPosition;
    // Since the event before; for the wheel, notches with y positive away from the player.
    Vec2 delta;
    // The front-most object under the press.
    Ref<SceneObject> pressed;
    // A handler sets it to keep this press from ending in a click.
    bool used = false;

    Vec2 PositionIn(const SceneObject& object) const;
};

// Each kind of event goes to the nearest object, the one that was hit or an ancestor, with an enabled component
// that handles that kind; all such components of that object get it.
class IPressHandler {
public:
    virtual ~IPressHandler() = default;
    virtual void OnPointerDown(PointerEvent&) {}
    // Follows every down, also when a drag elsewhere takes the press over.
    virtual void OnPointerUp(PointerEvent&) {}
    virtual void OnPointerClick(PointerEvent&) {}
};

class IDragHandler {
public:
    virtual ~IDragHandler() = default;
    // A press inside that may yet become a drag. Every drag handler above the press hears of it.
    virtual void OnDragPossible(PointerEvent&) {}
    // A drag that nobody here wants is offered further up.
    virtual bool WantsDrag(const PointerEvent&) const { return true; }
    virtual void OnBeginDrag(PointerEvent&) {}
    virtual void OnDrag(PointerEvent&) {}
    virtual void OnEndDrag(PointerEvent&) {}
};

class IWheelHandler {
public:
    virtual ~IWheelHandler() = default;
    virtual void OnWheel(PointerEvent&) = 0;
};

}  // namespace dezaz
