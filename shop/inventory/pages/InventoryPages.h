#pragma once

#include "shop/inventory/pages/InventoryPage.h"

namespace dezaz::shop {

class InventoryGhostView;

// Stickers or coupons: a card's ghost is dragged onto a pin, and the two items change places.
class PinPage final : public InventoryPage {
public:
    void Deactivate() override;
    PinOrder* order = nullptr;

private:
    REFLECTED(PinPage)

    void Render() override;
    void OnUseRequested(int position) override;
    void SetPinMode(bool isOn);

    Ref<InventoryGhostView> ghostView;
};

// A tap on a slot shows the cards of its category; a selected card is previewed there.
class DecorativePage final : public InventoryPage {
public:
    void Activate() override;
    DecorativeChoice* choice = nullptr;

private:
    void Render() override;
    void OnSelectionChanged() override;
    void OnUseRequested(int position) override;

    size_t category_ = 0;
};

// The plus slot lets a card be chosen for the next day; each day has a button that empties it.
class TableItemPage final : public InventoryPage {
public:
    void Activate() override;
    void ToggleAddMode();
    TableChoice* choice = nullptr;

private:
    REFLECTED(TableItemPage)

    void Render() override;
    void OnUseRequested(int position) override;
    void SetAddMode(bool isOn);

    Ref<SceneObject> plusSlot;
};

}  // namespace dezaz::shop
