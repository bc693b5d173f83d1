#pragma once

#include <string>

#include "engine/base/Math.h"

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

    bool operator==(const TextStyle&) const = default;
};

}  // namespace dezaz
