/*
 * Turns a part of a seat grey, over half a second or at once, through a GreyEffect that is added
 * when first needed.
 */
#include "match/board/views/GreyableView.h"

#include "engine/graphics/Effects.h"
#include "engine/graphics/GraphicTweens.h"

namespace dezaz::match {

void GreyableView::SetGrayScale() {
    Tweens::EffectFactor(Effect(), 1, 0.5f);
}

void GreyableView::SetGrayScaleWithFastForward() {
    Effect().SetFactor(1);
}

GreyEffect& GreyableView::Effect() const {
    return GetObject().EnsureComponent<GreyEffect>();
}

}  // namespace dezaz::match
