#pragma once

#include "engine/graphics/Graphic.h"

namespace dezaz {

// Stretches a whole texture over its rectangle.
class RawImage : public Graphic {
public:
    RawImage() : Graphic(Touches::Take) {}

    const Texture& GetTexture() const { return texture_; }
    void SetTexture(Texture texture) { SetLook(texture_, std::move(texture)); }

    void Draw(Painter& painter) override;

private:
    REFLECTED(RawImage)

    Texture texture_;
};

}  // namespace dezaz
