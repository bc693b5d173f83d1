/*
 * Sets the header's day text and slides the day and night images past each other.
 */
#include "match/board/header/HeaderDayIndicatorView.h"

#include "engine/base/Strings.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {

REFLECT(HeaderDayIndicatorView, dayIndicatorText, dayImage, nightImage, dayTextColor, nightTextColor,
        transitionDuration, moveOffset)

void HeaderDayIndicatorView::SetDayIndicatorText(std::string text) {
    dayIndicatorText->SetText(ToPersianDigits(text));
}

void HeaderDayIndicatorView::Swap(SceneObject& leaving, SceneObject& coming, Color textColor) {
    dayIndicatorText->SetColor(textColor);
    // An earlier swap may still be moving both images, and its tweens would fight the new ones.
    Tweens::KillAll(&leaving);
    Tweens::KillAll(&coming);
    Tweens::AnchoredMoveY(leaving, -moveOffset, transitionDuration).SetEase(Ease::InOutCubic);
    // The coming image starts above, at 200 by default, so it drops in from the top even if it was
    // last left below at -200. The leaving one sinks from wherever it stands.
    coming.GetTransform().SetAnchoredPosition({0, moveOffset});
    Tweens::AnchoredMoveY(coming, 0, transitionDuration).SetEase(Ease::OutBack);
}

}  // namespace dezaz::match
