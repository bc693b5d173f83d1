#pragma once

#include "engine/base/Signal.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "rooms/viewmodels/create/PlanOffer.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::rooms {

class RoomChoiceView;

// A plan's features, its durations, and the price of the chosen one beside the player's balance.
class RoomPlanPicker final : public Component {
public:
    // With the first duration chosen.
    void Show(const PlanDetail& plan, PlanOffer offer);
    // Absent while the highlighted duration has no price.
    std::optional<int> SelectedPriceId() const { return selectedPriceId_; }

    Signal<> SelectionChanged;

private:
    REFLECTED(RoomPlanPicker)
    void Select(size_t position);

    Ref<SceneObject> attributeHolder_;
    Ref<SceneObject> periodHolder_;
    Ref<SceneObject> paymentHolder_;
    Ref<Label> amountText_;
    Ref<Label> balanceText_;
    std::vector<Ref<Image>> currencyImage_;

    PlanOffer offer_;
    std::vector<CurrencyDto> prices_;
    std::vector<Ref<RoomChoiceView>> periods_;
    std::optional<int> selectedPriceId_;
};

// Puts these feature lines in place of the holder's former ones.
void ShowPlanFeatures(SceneObject& holder, const std::vector<std::string>& features);

}  // namespace dezaz::rooms
