/*
 * Brings marks in and out by bouncing the scale of their content between 0 and 1, so a hidden mark
 * is shrunk to nothing rather than switched off. The bomb adds a light that blinks slowly without
 * end, and a routine that interrupts it with a quick flicker.
 */
#include "match/board/seats/PoppingMarks.h"

#include "engine/async/Waits.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {

REFLECT(PoppingMarkView, content)
REFLECT(LastMoveCardFrontPlacementView, Base(PoppingMarkView))
REFLECT(PlayerLastMoveCardIconView, Base(PoppingMarkView), iconImage)
REFLECT(BombAttachedToPlayerView, Base(PoppingMarkView), bombLightImage)

void PoppingMarkView::Bounce(float scale, float seconds) {
    // Two bounces in opposite directions would fight over the same scale.
    Tweens::KillAll(content.Get());
    Tweens::Scale(*content, scale, seconds).SetEase(Ease::OutBounce);
}

SceneObject& LastMoveCardFrontPlacementView::GetCardsViewPlacement() {
    // A hiding bounce left running would shrink the content again after the scale is set.
    Tweens::KillAll(content.Get());
    content->GetTransform().SetScale(1);
    return *content;
}

void PlayerLastMoveCardIconView::Show(const Sprite& icon) {
    iconImage->SetSprite(icon);
    Bounce(1, 0.5f);
}

void BombAttachedToPlayerView::Show() {
    // Clears the routine and blink of an earlier showing, so that they do not pile up. The
    // shrinking that Hide starts is ended at once by the next Bounce.
    Hide();
    Bounce(1, 0.5f);
    bombLightImage->SetAlpha(1);
    slowBlink_ =
        Tweens::Fade(*bombLightImage, 0, 2.5f).SetEase(Ease::InOutSine).SetLoops(Tween::endless, LoopType::Yoyo);
    StartRoutine(Flicker());
}

void BombAttachedToPlayerView::Hide() {
    StopAllRoutines();
    slowBlink_.Kill();
    PoppingMarkView::Hide();
}

Routine BombAttachedToPlayerView::Flicker() {
    for (;;) {
        co_await RealSeconds(4);
        slowBlink_.Pause();
        // The six passes take 0.9 seconds, well within the 4 second wait. An even number of them
        // brings the light back to the alpha it had, so the slow blink resumes without a jump.
        Tweens::Fade(*bombLightImage, 0, 0.15f).SetLoops(6, LoopType::Yoyo).OnComplete([blink = slowBlink_] {
            blink.Play();
        });
    }
}

}  // namespace dezaz::match
