/*
 * Plays one sequence of fade, scale and turn on the bubble's content, which stays active from the
 * start of Grow to the end of Shrink.
 */
#include "match/board/views/BubbleView.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "match/board/seats/SeatSide.h"

namespace dezaz::match {

REFLECT(BubbleView, content)

void BubbleView::Grow(float seconds) {
    isShown_ = true;
    content->SetActive(true);
    Animate(1, 0, Ease::OutBack, seconds);
}

void BubbleView::Shrink(float seconds) {
    isShown_ = false;
    const auto* side = GetObject().GetComponent<SeatSide>();
    // Without a SeatSide the bubble turns to -90, as on a seat that is not mirrored.
    Animate(0, side && side->IsMirrored() ? 90 : -90, Ease::InBack, seconds);
    animation_.OnComplete([this] { content->SetActive(false); });
}

void BubbleView::Animate(float end, float degrees, Ease turning, float seconds) {
    // The running sequence is stopped first, or a Grow during a Shrink would compete with it for
    // the same properties.
    animation_.Kill();
    animation_ = Sequence(this)
                     .Join(Tweens::Fade(*content, end, seconds / 3))
                     .Join(Tweens::Scale(content->GetObject(), end, seconds))
                     .Join(Tweens::Rotate(content->GetObject(), degrees, seconds).SetEase(turning));
}

}  // namespace dezaz::match
