#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerEvent.h"

namespace dezaz::shop {

class InventoryTile;
struct InventoryEntry;

// The copy of a card that the player drags onto a slot. The slot under it lights up and pulls it in.
class InventoryGhostView final : public Component, public IPressHandler, public IDragHandler {
public:
    // onDrop gets the slot's place among the slots, or -1.
    void Show(const InventoryEntry& item, std::vector<Ref<InventoryTile>> slots, Callback<int> onDrop);
    void Cancel();

    void OnPointerDown(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnPointerUp(PointerEvent&) override;

private:
    REFLECTED(InventoryGhostView)

    void Aim(Vec2 place);
    void PickUp();

    Ref<InventoryTile> tile;
    std::vector<Ref<InventoryTile>> slots_;
    Callback<int> onDrop_;
    Vec2 dragOffset_;
    int target_ = -1;
};

}  // namespace dezaz::shop
