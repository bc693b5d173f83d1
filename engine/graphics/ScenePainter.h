#pragma once

#include "engine/gfx/Painter.h"

namespace dezaz {

// Paints one frame: what the camera sees of the scene, in drawing order.
void PaintScene(Painter& painter);

}  // namespace dezaz
