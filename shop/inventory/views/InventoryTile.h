#pragma once

#include "engine/tween/Tween.h"
#include "shop/inventory/InventoryChoices.h"
#include "shop/inventory/views/ItemVisualView.h"

namespace dezaz {
class Button;
class CanvasGroup;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::shop {

// A card of the grid, a slot of the pinned row or the ghost that is dragged between them.
class InventoryTile final : public Component {
public:
    enum class Highlight { Off, Near, Full };

    // onRunOut comes when a lent item's time is up.
    void Render(const InventoryEntry& item, ItemVisualView::Motion motion, Action onRunOut = {});
    void SetCaption(std::string text);
    // Only a selected card has its use button.
    void SetSelected(bool isSelected);
    void SetDimmed(bool isDimmed);
    void SetHighlight(Highlight highlight);
    // Wiggles, to ask for a tap or a drop.
    void EditMode(bool isOn, float delay = 0);
    void PopIn(int order);

    Ref<Button> button;
    Ref<Button> actionButton;

private:
    REFLECTED(InventoryTile)

    Ref<ItemVisualView> visual;
    Ref<CanvasGroup> content;
    Ref<SceneObject> countdown, lightFrame, glowFrame;
    Ref<data::CountdownLabel> timeLeft;
    Ref<Label> quantityLabel, caption;
    Tween wiggle_;
    bool isLent_ = false;
};

struct InventoryTileRow final : Component {
    std::vector<Ref<InventoryTile>> card;
};

}  // namespace dezaz::shop
