#pragma once

#include "engine/base/Signal.h"
#include "engine/ui/input/PointerEvent.h"

// The one finger, or the mouse. Places are screen pixels from the bottom left.
namespace dezaz::Pointer {

// The front-most object that takes touches there, or null.
SceneObject* ObjectAt(Vec2 position);
// Makes the object's whole rectangle take touches, with an invisible image if it has no graphic.
void MakeTouchable(SceneObject& object);

bool IsDown();
Vec2 Position();
// Every press, before its handlers hear of it.
Signal<const PointerEvent&>& Pressed();

// For the host and for tests: takes effect at the start of the next frame.
void Press(Vec2 position);
void Move(Vec2 position);
void Release(Vec2 position);
// Ends the press without a click, as when the window loses the focus.
void Cancel();
void TurnWheel(Vec2 position, Vec2 notches);

}  // namespace dezaz::Pointer
