#pragma once

#include <utility>
#include <vector>

#include "engine/gfx/Filter.h"

namespace dezaz {

class Graphic;
class OutlineEffect;

// What the objects above a graphic, and the components beside it, make of it.
struct DrawState {
    static constexpr Rect everywhere{-1e6f, -1e6f, 2e6f, 2e6f};

    Affine toWorld;
    // In the world. A mask cuts the children of its object, not the object itself with its border and shadow.
    Rect clip = everywhere;
    Rect childClip = everywhere;
    float opacity = 1;
    bool blocksTouches = true;
    // World units for a unit of the root canvas; 0 outside any canvas.
    float canvasScale = 0;
    // Layer and order.
    std::pair<int, int> sorting;
    Filter filter;
    const OutlineEffect* outline = nullptr;
};

struct DrawItem {
    Graphic* graphic;
    size_t placeInScene;
    DrawState state;
};

// All active, enabled and uncovered graphics from the back to the front. Good until the scene changes.
const std::vector<DrawItem>& DrawOrder();

// The front-most graphic that takes a touch at this point of the world, or null.
Graphic* GraphicAt(Vec2 worldPoint);

}  // namespace dezaz
