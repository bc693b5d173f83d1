#pragma once

#include "engine/base/Signal.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "rooms/domain/RoomValues.h"

namespace dezaz {
class Dropdown;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::rooms {

// One plan on a card of its own, with its durations in a drop-down list. It can be bought once one is chosen.
class RoomPlanView final : public Component {
public:
    void Init(PlanDetail plan);
    // 0 while nothing is chosen, and for a duration without a price.
    int SelectedPriceId() const { return selectedPriceId_; }

    Signal<int /*priceId*/> OnPurchaseClicked;

private:
    REFLECTED(RoomPlanView)
    // The list's first entry is the request to choose.
    void OnEntryChosen(int entry);
    void Purchase() { OnPurchaseClicked.Emit(selectedPriceId_); }

    Ref<Label> planTitleText_;
    Ref<Image> planBackgroundImage_;
    Ref<SceneObject> attributesHolder_;
    Ref<Dropdown> dropDown_;
    Ref<SceneObject> purchaseButton_;
    Ref<Label> currencyText_;
    Ref<Image> currencyImage_;

    PlanDetail plan_;
    int selectedPriceId_ = 0;
};

}  // namespace dezaz::rooms
