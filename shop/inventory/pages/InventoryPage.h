#pragma once

#include "engine/templates/Template.h"
#include "shop/inventory/views/InventoryTile.h"

namespace dezaz {
class RecyclingListView;
}

namespace dezaz::shop {

// A row of slots over a grid of cards, of which one can be selected and then used. Items go by their position.
class InventoryPage : public Component {
public:
    virtual void Activate();
    virtual void Deactivate();

protected:
    virtual void Render() = 0;
    virtual void OnSelectionChanged() {}
    virtual void OnUseRequested(int position) = 0;

    void ClearSlots();
    InventoryTile& AddSlot(const InventoryEntry& item);
    // Those that have run out are left out. The entries must outlive the page.
    void ShowCards(const std::vector<InventoryEntry>& entries, std::vector<int> positions);
    void Select(int position);
    // Every second one starts late, so that the row does not move as one.
    static float WiggleDelay(int index) { return index % 2 * 0.18f; }

    Ref<SceneObject> pinContent, grid, tipLabel, commingSoon;
    Ref<RecyclingListView> cards;
    std::vector<Ref<InventoryTile>> slots_;
    int selected_ = -1;
    bool canSelect_ = true;
    bool cardsWiggle_ = false;

private:
    REFLECTED(InventoryPage)

    void OnCreated() override;
    void BindCard(InventoryTile& card, const InventoryEntry& item, int position);

    Template pinTemplate;
    // How far the grid may scroll, as a share of its length, before the selection is dropped.
    float yThreshold = 0.1f;
    float lastScrollY_ = 0;
    float scrollY_ = 0;
};

}  // namespace dezaz::shop
