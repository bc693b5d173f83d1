#pragma once

#include "engine/gfx/Bitmap.h"
#include "engine/gfx/TileKey.h"

namespace dezaz {

// Changes to a picture's pixels. The renderer has no shaders, so each is baked into a variant of the picture;
// factors run from 0 (no change) to 1 and move in steps, which keeps the variants of an animation few.
struct Filter {
    float grey = 0;
    // Darker and duller, for what is not chosen.
    float tone = 0;
    float dissolve = 0;
    // The glowing seam of a dissolve, as a share of the whole transition.
    float dissolveEdge = 0;
    Color dissolveColor{1, 1, 1, 1};
    // Where a bright band is on its way across the picture; at 0 and 1 it is outside.
    float shine = 0;
    // Keeps the shape only, in white.
    bool silhouette = false;

    bool IsNone() const { return grey == 0 && tone == 0 && !silhouette && !DependsOnPosition(); }
    bool DependsOnPosition() const { return dissolve > 0 || (shine > 0 && shine < 1); }

    Filter Stepped() const;
    TileKey AddedTo(TileKey key) const;
    void Apply(Bitmap& bitmap) const;
};

// Cuts the picture to the largest ellipse that fits, with a smooth edge.
void MaskToCircle(Bitmap& bitmap);

}  // namespace dezaz
