#pragma once

#include <string>

#include "engine/gfx/TileKey.h"

namespace dezaz {

// How letters look. Lengths are in design units; fonts are named like their files, without the ending.
struct TextStyle {
    std::string name;
    std::string font = "Vazirmatn-Bold";
    std::string boldFont = "Vazirmatn-Black";
    float size = 32;
    // In multiples of the size.
    float lineHeight = 1.4f;
    Color color{1, 1, 1, 1};
    // Multiplied into the colour towards the foot of each line.
    Color bottomTint{1, 1, 1, 1};
    float outline = 0;
    Color outlineColor{0, 0, 0, 1};
    float shadowDrop = 0;
    Color shadowColor{0, 0, 0, 1};

    // Of all that a baked text shows of the style, but for its colour.
    TileKey Key() const {
        return TileKey::Of(font, boldFont, size, lineHeight, bottomTint, outline, outlineColor, shadowDrop,
                           shadowColor);
    }
};

}  // namespace dezaz
