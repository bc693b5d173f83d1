/*
 * Enables one ability button and opens or closes its bubble; every change of the bubble goes
 * through MoveBubble.
 */
#include "match/gamemaster/AbilityButtonView.h"

#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::match {

REFLECT(AbilityButtonView, Base(UnityView), button, Optional(bubble), animationsDuration, Operation(ToggleBubble))

void AbilityButtonView::SetEnabled(bool isEnabled) {
    button->SetInteractable(isEnabled);
}

void AbilityButtonView::ResetView() {
    SetEnabled(false);
    CloseBubble();
}

void AbilityButtonView::ToggleBubble() {
    // The loop includes this view, so one pass closes the others and flips its own bubble.
    for (auto* ability : GetObject().Parent()->GetComponentsInChildren<AbilityButtonView>())
        ability->MoveBubble(ability == this && !isBubbleOpen_);
}

void AbilityButtonView::MoveBubble(bool open) {
    if (!bubble || std::exchange(isBubbleOpen_, open) == open) return;
    // Otherwise the earlier tween would go on pulling at the scale.
    activeTween_.Kill();
    // It must be active to be seen moving, so closing hides it only at the end.
    bubble->SetActive(true);
    activeTween_ = Tweens::Scale(*bubble, open ? 1.f : 0.f, animationsDuration).OnComplete([bubble = bubble, open] {
        bubble->SetActive(open);
    });
}

}  // namespace dezaz::match
