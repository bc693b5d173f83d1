/*
 * Turns a downward pull at the top of a list into one reload, through the reload callback if set
 * and otherwise through the tab above it.
 */
#include "social/hub/tabs/RefreshTabByScrollComponent.h"

#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/ScrollView.h"
#include "social/hub/tabs/CreateTabComponent.h"

namespace dezaz::social {

REFLECT(RefreshTabByScrollComponent, Base(Component), scrollRect, refreshIcon)

void RefreshTabByScrollComponent::OnDrag(PointerEvent& event) {
    constexpr float pulledShareOfHeight = 0.24f;
    const bool isAtTop = scrollRect->Content().GetTransform().AnchoredPosition().y <= 0;
    if (isLocked_ || !isAtTop) return;
    const float height = event.PositionIn(GetObject()).y;
    if (!startDrag_) startDrag_ = height;
    // The height falls as the finger moves down. On a view 500 high, a pull of 120 is enough.
    if (*startDrag_ - height >= pulledShareOfHeight * GetTransform().Size().y) Refresh();
}

void RefreshTabByScrollComponent::OnEndDrag(PointerEvent&) {
    startDrag_.reset();
    // Unlocked when the finger lifts, not when the reload ends.
    isLocked_ = false;
}

void RefreshTabByScrollComponent::Refresh() {
    isLocked_ = true;
    refreshIcon->SetActive(true);
    const Action end = Bind(this, [this] { refreshIcon->SetActive(false); });
    if (reload) return reload(end);
    GetObject().GetComponentInParent<CreateTabComponent>()->Execute({.CreateFriendTabEnded = [end](bool) { end(); }});
}

}  // namespace dezaz::social
