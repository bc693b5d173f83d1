/*
 * Shows a badge over a seat: it grows in, holds, shrinks away and destroys itself.
 */
#include "match/board/actions/PingingIndicatorView.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {

REFLECT(PingingIndicatorView, badges, appearDuration, receiverHoldDuration, disappearDuration, disappearScale)

bool PingingIndicatorView::TryIndicate(const SceneObject& receiverSeat, PingType pingType) {
    // The lookup makes an empty slot for a new seat. A filled one refuses a second badge.
    Ref<SceneObject>& active = activeIndications_[&receiverSeat];
    // The kind serves as an index: with two badges, 0 and 1 pass and 2 is refused.
    if (active || static_cast<size_t>(pingType) >= badges.size()) return false;
    auto& group = *Instantiate<CanvasGroup>(badges[static_cast<size_t>(pingType)], this);
    SceneObject& badge = group.GetObject();
    active = &badge;
    // Read once, so the badge does not follow a seat that moves.
    badge.GetTransform().SetWorldPosition(receiverSeat.GetTransform().WorldPosition());
    badge.GetTransform().SetScale(0);
    group.SetAlpha(0);
    // Fade and scale run side by side, so the badge lives for the appear, hold and disappear
    // durations added up.
    Sequence(&badge)
        .Append(Tweens::Fade(group, 1, appearDuration))
        .Join(Tweens::Scale(badge, 1, appearDuration).SetEase(Ease::OutBack))
        .AppendInterval(receiverHoldDuration)
        .Append(Tweens::Fade(group, 0, disappearDuration).SetEase(Ease::InQuad))
        .Join(Tweens::Scale(badge, disappearScale, disappearDuration).SetEase(Ease::InBack))
        .OnComplete([&badge] { badge.Destroy(); });
    return true;
}

}  // namespace dezaz::match
