/*
 * Lifts an object by overriding its canvas sorting and touch blocking, and remembers the former
 * values until Restore or disabling puts them back.
 */
#include "rooms/tutorial/RoomTutorialTargetElevation.h"

#include "engine/graphics/CanvasGroup.h"

namespace dezaz::rooms {

void RoomTutorialTargetElevation::Elevate(SortingLayer layer, int order, Touches touches) {
    const auto& canvas = GetObject().EnsureComponent<Canvas>();
    const auto& group = GetObject().EnsureComponent<CanvasGroup>();
    // The view lifts its target again every frame; saving a second time would keep the lifted
    // state as the former one.
    if (!former_)
        former_ = {canvas.OverridesSorting(), canvas.GetSortingLayer(), canvas.SortingOrder(), group.BlocksTouches()};
    Apply({true, layer, order, touches == Touches::Take && former_->blocksTouches});
}

void RoomTutorialTargetElevation::Restore() {
    // Emptied at once, so a second Restore changes nothing.
    if (former_) Apply(*std::exchange(former_, {}));
}

void RoomTutorialTargetElevation::Apply(const Former& state) {
    Canvas& canvas = *GetObject().GetComponent<Canvas>();
    canvas.SetOverrideSorting(state.overridesSorting);
    canvas.SetSortingLayer(state.layer);
    canvas.SetSortingOrder(state.order);
    GetObject().GetComponent<CanvasGroup>()->SetBlocksTouches(state.blocksTouches);
}

}  // namespace dezaz::rooms
