#pragma once

#include "engine/graphics/Image.h"

namespace dezaz {

// A soft round light in the image's colour, shaped by its material: "_Intensity" is its opacity in the middle,
// "_Radius" its reach as a share of the rectangle (0.5 meets the edges), "_Softness" the share of that which fades.
class GlowImage : public Image {
public:
    GlowImage();

    void Draw(Painter& painter) override;
};

}  // namespace dezaz
