/*
 * The common half of the inventory's pages. Activate calls the derived class's Render, which fills
 * the row through AddSlot and the grid through ShowCards. A tap on a card goes to Select, which
 * redraws the cards and then tells the derived class; the card's action button clears the
 * selection and passes the position on. Positions are indices into the entries, not places in the
 * grid.
 */
#include "shop/inventory/pages/InventoryPage.h"

#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/widgets/Button.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/ScrollView.h"

namespace dezaz::shop {

REFLECT(InventoryPage, pinContent, grid, tipLabel, commingSoon, cards, pinTemplate, yThreshold)

void InventoryPage::OnCreated() {
    cards->GetObject().GetComponent<ScrollView>()->onValueChanged.Connect(this, [this](Vec2 scroll) {
        scrollY_ = scroll.y;
        // With the default threshold, a selection made at 0.5 is dropped once the scroll goes
        // below 0.4 or above 0.6.
        if (selected_ != -1 && std::abs(scrollY_ - lastScrollY_) > yThreshold) Select(-1);
    });
}

void InventoryPage::Activate() {
    SetActive(true);
    Render();
    for (int order = 0; const auto& slot : slots_) slot->PopIn(order++);
    Layout::Now(GetObject());
    for (int order = 0; auto* card : cards->GetObject().GetComponentsInChildren<InventoryTile>()) card->PopIn(order++);
}

void InventoryPage::Deactivate() {
    selected_ = -1;
    SetActive(false);
}

void InventoryPage::ClearSlots() {
    // The member is emptied before the first slot is destroyed, so it never holds slots that are
    // on their way out.
    for (const auto& slot : std::exchange(slots_, {})) {
        slot->SetActive(false);
        slot->GetObject().Destroy();
    }
}

InventoryTile& InventoryPage::AddSlot(const InventoryEntry& item) {
    InventoryTile& slot = *slots_.emplace_back(Instantiate<InventoryTile>(pinTemplate, pinContent));
    slot.GetObject().SetName(Format("slot{}", slots_.size()));
    slot.Render(item, ItemVisualView::Motion::Playing, Bind(&slot, [&slot] { slot.SetActive(false); }));
    return slot;
}

// Items that have run out go first, so that the label and the number of rows count only what is
// shown. The selection is reset before Show because BindCard reads it.
void InventoryPage::ShowCards(const std::vector<InventoryEntry>& entries, std::vector<int> positions) {
    constexpr size_t cardsInRow = 4;
    std::erase_if(positions, [&](int position) { return HasRunOut(entries[position].expiry); });
    selected_ = -1;
    commingSoon->SetActive(positions.empty());
    // Rounds up: 9 cards give 12 / 4 = 3 rows. The third starts at index 8, shows one card and
    // hides its others.
    cards->Show<InventoryTileRow>((positions.size() + cardsInRow - 1) / cardsInRow,
                                  [this, &entries, positions](InventoryTileRow& row, int rowIndex) {
                                      for (size_t index = rowIndex * cardsInRow; const auto& card : row.card) {
                                          card->SetActive(index < positions.size());
                                          if (index < positions.size())
                                              BindCard(*card, entries[positions[index]], positions[index]);
                                          ++index;
                                      }
                                  });
}

void InventoryPage::BindCard(InventoryTile& card, const InventoryEntry& item, int position) {
    const bool isSelected = position == selected_;
    card.GetObject().SetName("card_" + item.slug);
    card.Render(item, isSelected ? ItemVisualView::Motion::Playing : ItemVisualView::Motion::Frozen,
                Bind(this, &InventoryPage::Render));
    card.SetSelected(isSelected);
    card.SetDimmed(selected_ != -1 && !isSelected);
    card.EditMode(cardsWiggle_ && !isSelected, WiggleDelay(position));
    card.button->SetListener(this, [this, position] {
        // A second tap on the selected card clears the selection.
        if (canSelect_) Select(position == selected_ ? -1 : position);
    });
    card.actionButton->SetListener(this, [this, position] {
        if (position != selected_) return;
        // Cleared first, because using an item may move the entries that the selection points
        // into.
        Select(-1);
        OnUseRequested(position);
    });
}

void InventoryPage::Select(int position) {
    selected_ = position;
    // The scroll distance that drops a selection is measured from here.
    lastScrollY_ = scrollY_;
    cards->Refresh();
    OnSelectionChanged();
}

}  // namespace dezaz::shop
