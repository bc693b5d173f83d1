#pragma once

#include <string>

#include "engine/gfx/Bitmap.h"
#include "engine/gfx/TileKey.h"

namespace dezaz {

// The look of a rounded box of any size. Lengths are in design units; border and shadow lie outside the box.
struct Skin {
    std::string name;
    // Anything above half the shorter side makes a pill or a disc.
    float radius = 0;
    Color top{1, 1, 1, 1};
    Color bottom{1, 1, 1, 1};
    // The darker strip under the face that makes a button look raised.
    float lip = 0;
    Color lipColor{0, 0, 0, 1};
    float border = 0;
    Color borderColor{0, 0, 0, 1};
    // Opacities of the thin light line along the top and of the highlight on the upper part of the face.
    float rim = 0;
    float gloss = 0;
    float shadowBlur = 0;
    float shadowDrop = 0;
    Color shadowColor{0, 0, 0, 0};

    TileKey Key() const;

    // The pixels that a baked box has on each side for border and shadow.
    int Padding(float scale) const;
    // Beyond this many pixels from its left and right edge, all columns of a baked box are alike.
    int CapWidth(int height, float scale) const;
    Bitmap Bake(int width, int height, float scale) const;
};

}  // namespace dezaz
