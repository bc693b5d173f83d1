/*
 * Lets the player carry a copy of a card to a slot. Show arms the ghost with the slots and a
 * callback, a press lifts it, each drag either follows the pointer or snaps to the slot found by
 * Aim, and the release reports that slot. A filled onDrop_ means armed: the pointer handlers do
 * nothing while it is empty, and Cancel empties it.
 */
#include "shop/inventory/views/InventoryGhostView.h"

#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"
#include "shop/inventory/views/InventoryTile.h"

namespace dezaz::shop {

REFLECT(InventoryGhostView, tile)

void InventoryGhostView::Show(const InventoryEntry& item, std::vector<Ref<InventoryTile>> slots, Callback<int> onDrop) {
    slots_ = std::move(slots);
    onDrop_ = std::move(onDrop);
    target_ = -1;
    // A shrink left over from Cancel would go on scaling the ghost and then hide it.
    Tweens::KillAll(&GetObject());
    GetTransform().SetScale(1);
    GetTransform().SetAnchoredPosition({});
    SetActive(true);
    // Or it would take the press.
    tile->button->SetEnabled(false);
    tile->Render(item, ItemVisualView::Motion::Playing);
    tile->EditMode(true);
}

void InventoryGhostView::Cancel() {
    constexpr float ghostDropDuration = 0.25f;
    // Emptied before the shrink starts, so a press during that quarter second is ignored.
    onDrop_ = {};
    Tweens::KillAll(&GetObject());
    Tweens::Scale(GetObject(), 0.f, ghostDropDuration).SetEase(Ease::InBack).OnComplete([this] { SetActive(false); });
}

void InventoryGhostView::OnPointerDown(PointerEvent& event) {
    if (!onDrop_) return;
    // Keeps the ghost from jumping to the finger: at x 100 and pressed at 90 it keeps an offset of
    // 10, so a pointer at 150 puts it at 160.
    dragOffset_ = GetTransform().LocalPosition() - event.PositionIn(*GetObject().Parent());
    PickUp();
}

void InventoryGhostView::PickUp() {
    constexpr float ghostPickupScale = 1.25f, ghostPickupDuration = 0.2f;
    Tweens::KillAll(&GetObject());
    Tweens::Scale(GetObject(), ghostPickupScale, ghostPickupDuration).SetEase(Ease::OutBack);
}

void InventoryGhostView::OnDrag(PointerEvent& event) {
    if (!onDrop_) return;
    const SceneObject& parent = *GetObject().Parent();
    const int before = target_;
    const Vec2 place = parent.GetTransform().LocalToWorld().Apply(event.PositionIn(parent) + dragOffset_);
    Aim(place);
    if (target_ == -1) {
        // Just off a slot: PickUp also ends the snap, which would pull against the pointer.
        if (before != -1) PickUp();
        return GetTransform().SetWorldPosition(place);
    }
    // The snap to this slot has begun already, and starting it anew at each drag event would hold
    // it back.
    if (target_ == before) return;
    constexpr float snapSeconds = 0.15f;
    Tweens::KillAll(&GetObject());
    Tweens::WorldMove(GetObject(), slots_[target_]->GetTransform().WorldRect().Center(), snapSeconds)
        .SetEase(Ease::OutQuart);
    Tweens::Scale(GetObject(), 1.f, snapSeconds).SetEase(Ease::OutQuart);
}

// A slot is the target when it holds the ghost's middle, and near when it holds its top.
void InventoryGhostView::Aim(Vec2 place) {
    const Vec2 top = place + Vec2{0, GetTransform().WorldRect().height / 2};
    const auto firstHolding = [this](Vec2 point) {
        const auto slot = std::ranges::find_if(slots_, [point](const auto& one) {
            // Empty and inactive slots are passed over but still counted, so the index stays the
            // place in the list given to Show.
            return one && one->IsActive() && one->GetTransform().WorldRect().Contains(point);
        });
        return slot == slots_.end() ? -1 : static_cast<int>(slot - slots_.begin());
    };
    target_ = firstHolding(place);
    // Sought only without a target, so at most one slot is lit. With neither, both are -1 and no
    // index matches.
    const int near = target_ == -1 ? firstHolding(top) : -1;
    using enum InventoryTile::Highlight;
    for (int index = 0; index < std::ssize(slots_); ++index) {
        if (slots_[index]) slots_[index]->SetHighlight(index == target_ ? Full : index == near ? Near : Off);
    }
}

void InventoryGhostView::OnPointerUp(PointerEvent&) {
    // A copy, because Cancel empties the member before the call.
    const Callback<int> onDrop = onDrop_;
    if (!onDrop) return;
    Cancel();
    onDrop(target_);
}

}  // namespace dezaz::shop
