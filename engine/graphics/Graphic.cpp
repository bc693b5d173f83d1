/*
 * Works out a graphic's colour, letting an alpha that was set on its own override the colour's.
 */
#include "engine/graphics/Graphic.h"

#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(Visual, Base(Component))
REFLECT(Graphic, Base(Visual), color_, alpha_, takesTouches_, material_)

Color Graphic::GetColor() const {
    const Color color = color_ ? *color_ : DefaultColor();
    return alpha_ ? color.WithAlpha(*alpha_) : color;
}

void Graphic::SetColor(Color color) {
    SetLook(color_, color);
    // Forgets an earlier SetAlpha, which would otherwise override the new colour's alpha.
    SetLook(alpha_, std::nullopt);
}

void Graphic::MarkWishesChanged() const {
    GetObject().MarkLayoutStale();
}

}  // namespace dezaz
