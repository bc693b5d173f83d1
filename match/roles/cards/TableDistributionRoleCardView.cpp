/*
 * Flies a dealt card to a seat while it scales, fades in and spins, and later fades it out and
 * destroys it. The four tweens run at once, and only the move is returned, so a caller waits for
 * the landing.
 */
#include "match/roles/cards/TableDistributionRoleCardView.h"

#include "engine/base/Random.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {

REFLECT(TableDistributionRoleCardView, Base(UnityView), roleCard, endingScale, rotateDuration, scaleDuration,
        moveDuration, fadeInDuration)

Tween TableDistributionRoleCardView::Setup(Vec2 target) {
    SceneObject& card = GetObject();
    Tweens::Scale(card, endingScale, scaleDuration).SetEase(Ease::InOutSine);
    Tweens::Fade(*roleCard, 1, fadeInDuration).SetEase(Ease::OutSine);
    // A random angle lets the cards land untidily.
    Tweens::Rotate(card, static_cast<float>(Random::Range(-359, 359)), rotateDuration);
    return Tweens::WorldMove(card, target, moveDuration);
}

void TableDistributionRoleCardView::DestroyRoleCard() {
    // The object must outlive the one-second fade, so it is destroyed on completion.
    Tweens::Fade(*roleCard, 0, 1).OnComplete([this] { GetObject().Destroy(); });
}

}  // namespace dezaz::match
