#pragma once

#include "engine/scene/ILayoutElement.h"

namespace dezaz {

class SceneObject;

// Layout runs by itself once a frame, for what has changed. Along each axis an object is as long as the first of
// these says: its LayoutElement, the size it was given, its content (a group's children, a text, a picture).
// A parent group may stretch or shrink it from there; outside a group, spread anchors win over all of it.
namespace Layout {

// Brings every size and position that the object depends on up to date, to be read on the next line.
void Now(SceneObject& object);
void Now();

// Axis 0 is the width. The height is that at the object's present width. Only `maximum` can be negative.
const SizeWish& WishOf(SceneObject& object, int axis);
// Whether a group on its parent places it.
bool TakesPart(SceneObject& object);

}  // namespace Layout
}  // namespace dezaz
