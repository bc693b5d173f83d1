/*
 * Shows one seat as empty or taken, with a short animation when it becomes taken.
 */
#include "meta/matchentry/search/FoundPlayerIndicatorIcon.h"

#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::meta {

REFLECT(FoundPlayerIndicatorIcon, activeIcon, deactiveIcon)

void FoundPlayerIndicatorIcon::SetActiveIconActive() {
    // A seat already taken is left alone, so filling it again does not replay the animation.
    if (activeIcon->IsActiveSelf()) return;
    activeIcon->SetActive(true);
    deactiveIcon->SetActive(false);
    const auto grow = [this](float scale) { activeIcon->GetTransform().SetScale(scale); };
    // Grows from 0.4 to full size in 0.3 seconds; OutBack overshoots slightly before it settles.
    Tweens::FromTo(this, 0.4f, 1.0f, 0.3f, grow).SetEase(Ease::OutBack);
}

void FoundPlayerIndicatorIcon::SetDeactiveIconActive() {
    activeIcon->SetActive(false);
    deactiveIcon->SetActive(true);
}

}  // namespace dezaz::meta
