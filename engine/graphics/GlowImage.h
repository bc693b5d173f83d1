#pragma once

#include "engine/graphics/Image.h"

namespace dezaz {

// A soft round light in the image's colour, shaped by its material: "_Intensity" is its strength and may pass 1,
// "_Radius" its reach as a share of the rectangle (0.5 meets the edges), "_Softness" the power by which it falls off.
class GlowImage : public Image {
public:
    GlowImage();

    void Draw(Painter& painter) override;
};

}  // namespace dezaz
