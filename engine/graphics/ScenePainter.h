#pragma once

#include <cmath>

#include "engine/gfx/Painter.h"

namespace dezaz {

// Paints one frame: what the camera sees of the scene, in drawing order.
// It stops and gives false once baking new pictures has taken that long; they are kept for the next attempt.
bool PaintScene(Painter& painter, double mostBakingSeconds = INFINITY);

}  // namespace dezaz
