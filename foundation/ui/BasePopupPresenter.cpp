/*
 * Fades the four graphics of the frame to full or zero alpha, and remembers direction and duration
 * so that a graphic handed to Fade later gets the same.
 */
#include "foundation/ui/BasePopupPresenter.h"

#include "engine/graphics/Graphic.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::foundation {

REFLECT(BasePopupPresenter, background, header, close, headerText)

void BasePopupPresenter::FadePopup(bool state, float duration) {
    // Stored before the loop, because Fade reads both.
    state_ = state;
    duration_ = duration;
    for (const Ref<Graphic>& graphic : {background, header, close, headerText}) Fade(*graphic);
}

void BasePopupPresenter::Fade(Graphic& graphic) const {
    Tweens::Fade(graphic, state_ ? 1 : 0, duration_);
}

}  // namespace dezaz::foundation
