/*
 * Three pages that edit the player's choices in place, without sending anything. A change alters
 * the items or days behind the page's pointer and then calls Render, which builds slots and cards
 * anew from them. The pointer has to be set before Activate, since that renders.
 */
#include "shop/inventory/pages/InventoryPages.h"

#include <numeric>

#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/toast/ToastController.h"
#include "shop/inventory/views/InventoryGhostView.h"

namespace dezaz::shop {

REFLECT(PinPage, Base(InventoryPage), ghostView)
REFLECT(DecorativePage, Base(InventoryPage))
REFLECT(TableItemPage, Base(InventoryPage), plusSlot, Operation(ToggleAddMode))

void PinPage::Deactivate() {
    ghostView->SetActive(false);
    InventoryPage::Deactivate();
}

void PinPage::Render() {
    ClearSlots();
    std::vector<int> others;
    for (int position = 0; position < std::ssize(order->items); ++position) {
        // The search needs pinnedPositions in ascending order. Slots are then added in that same
        // order, so slot n shows pinnedPositions[n], which OnUseRequested relies on.
        std::ranges::binary_search(order->pinnedPositions, position) ? void(AddSlot(order->items[position]))
                                                                     : others.push_back(position);
    }
    ShowCards(order->items, others);
    SetPinMode(false);
}

void PinPage::OnUseRequested(int position) {
    SetPinMode(true);
    ghostView->Show(order->items[position], slots_, Bind(this, [this, position](int slot) {
                        // The items trade places while the pinned positions stay. With 0, 1 and 2
                        // pinned, dropping card 4 on slot 1 swaps items 4 and 1. A slot of -1
                        // changes nothing, but Render still ends the pin mode.
                        if (slot != -1) std::swap(order->items[position], order->items[order->pinnedPositions[slot]]);
                        Render();
                    }));
}

void PinPage::SetPinMode(bool isOn) {
    grid->SetActive(!isOn);
    tipLabel->SetActive(isOn);
    for (int index = 0; const auto& slot : slots_) slot->EditMode(isOn, WiggleDelay(index++));
}

void DecorativePage::Activate() {
    category_ = 0;
    InventoryPage::Activate();
}

void DecorativePage::Render() {
    ClearSlots();
    for (size_t index = 0; index < choice->slots.size(); ++index) {
        InventoryTile& slot = AddSlot(choice->items[choice->slots[index].position]);
        slot.SetCaption(choice->slots[index].category.DisplayName);
        slot.SetDimmed(index != category_);
        slot.SetHighlight(index == category_ ? InventoryTile::Highlight::Near : InventoryTile::Highlight::Off);
        slot.button->SetListener(this, [this, index] {
            category_ = index;
            Render();
        });
    }
    std::vector<int> others;
    // Without slots there is no category to look up, so the loop does not run and the grid stays
    // empty.
    for (int position = 0; position < std::ssize(choice->items) && !slots_.empty(); ++position) {
        const DecorativeChoice::Slot& slot = choice->slots[category_];
        // The item already in the slot is not offered again as a card.
        if (position != slot.position && choice->items[position].category == slot.category.Slug)
            others.push_back(position);
    }
    ShowCards(choice->items, others);
}

void DecorativePage::OnSelectionChanged() {
    // Previews the selected card in its category's slot, or puts the slot's own item back when the
    // selection is cleared. The index holds because cards, and so selections, exist only where
    // there is a slot.
    InventoryTile& slot = *slots_[category_];
    slot.Render(choice->items[selected_ != -1 ? selected_ : choice->slots[category_].position],
                ItemVisualView::Motion::Playing);
    slot.EditMode(selected_ != -1);
}

void DecorativePage::OnUseRequested(int position) {
    // The slot keeps its position and only the item there changes, so the other slots are not
    // touched.
    std::swap(choice->items[position], choice->items[choice->slots[category_].position]);
    Render();
}

void TableItemPage::Activate() {
    canSelect_ = cardsWiggle_ = false;
    InventoryPage::Activate();
}

void TableItemPage::Render() {
    ClearSlots();
    for (size_t day = 0; day < choice->days.size(); ++day) {
        InventoryTile& slot = AddSlot(choice->days[day]);
        slot.SetCaption("روز" + PersianNumber(day + 1));
        slot.actionButton->SetActive(true);
        slot.actionButton->SetListener(this, [this, day] {
            // Later days move up: without day 2, the former day 3 becomes day 2. Render then gives
            // the buttons their new indices.
            choice->days.erase(choice->days.begin() + day);
            Render();
        });
    }
    plusSlot->SetActive(choice->HasFreeDay());
    // The day slots have just been created anew, so the plus slot has to be moved behind them.
    plusSlot->SetAsLastSibling();
    std::vector<int> all(choice->catalog.size());
    std::iota(all.begin(), all.end(), 0);
    ShowCards(choice->catalog, all);
    SetAddMode(false);
}

void TableItemPage::ToggleAddMode() {
    // canSelect_ doubles as the sign that the add mode is on.
    choice->catalog.empty() ? foundation::Toast("شما هیچ آیتم رومیزی ای ندارید", 3) : SetAddMode(!canSelect_);
}

void TableItemPage::SetAddMode(bool isOn) {
    canSelect_ = cardsWiggle_ = isOn;
    tipLabel->SetActive(isOn);
    // Redraws the cards, which take up the new wiggle setting only when they are bound again.
    Select(-1);
}

void TableItemPage::OnUseRequested(int position) {
    // The catalog keeps its item, so one item can fill several days. Render ends the add mode, so
    // each day is added separately.
    if (choice->HasFreeDay()) choice->days.push_back(choice->catalog[position]);
    Render();
}

}  // namespace dezaz::shop
