/*
 * Rebuilds the feature lines and duration buttons of a plan, then keeps the highlight, the price
 * and the balance in step. Durations and prices are matched by position, so both lists must have
 * the same order. Show ends in Select, the path that a tap takes too.
 */
#include "rooms/views/create/RoomPlanPicker.h"

#include "data/services/wallet/CurrenciesImageConfig.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/Theme.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "rooms/views/RoomChoiceView.h"

namespace dezaz::rooms {

REFLECT(RoomPlanPicker, Base(Component), attributeHolder_, periodHolder_, paymentHolder_, amountText_, balanceText_,
        currencyImage_)

void ShowPlanFeatures(SceneObject& holder, const std::vector<std::string>& features) {
    holder.DestroyChildren();
    for (const std::string& feature : features) {
        Instantiate(Template::Find("RoomPlanAttributeView"), holder)
            ->GetComponentInChildren<Label>(Inactive::Include)
            ->SetText(feature);
    }
}

void RoomPlanPicker::Show(const PlanDetail& plan, PlanOffer offer) {
    offer_ = std::move(offer);
    // Kept as a copy, because later taps read the prices after Show has returned.
    prices_ = plan.ConvertedPrices;
    ShowPlanFeatures(*attributeHolder_, plan.PlanFeatures);
    periodHolder_->DestroyChildren();
    // Emptied along with the holder, since the positions captured below are taken from the size of
    // this list.
    periods_.clear();
    for (const CurrencyDto& option : plan.PriceOptions) {
        auto* period = Instantiate<RoomChoiceView>(Template::Find("ChooseRoomTypePeriodView"), periodHolder_);
        period->SetText(DurationLabel(option));
        // Read before the push_back, so the first button gets position 0.
        period->SetCallback([this, position = periods_.size()] { Select(position); });
        periods_.push_back(period);
    }
    // For a plan without durations this highlights nothing, clears the price and hides the payment
    // part.
    Select(0);
}

void RoomPlanPicker::Select(size_t position) {
    for (size_t index = 0; index < periods_.size(); ++index) periods_[index]->SetSelectedState(index == position);
    selectedPriceId_.reset();
    // With three durations and two prices, position 2 is highlighted but gets no price id.
    if (position < periods_.size() && position < prices_.size()) {
        const CurrencyDto& price = prices_[position];
        selectedPriceId_ = price.Id;
        amountText_->SetText(PersianNumber(price.Amount));
        balanceText_->SetText(PersianNumber(offer_.BalanceOf(price.Currency)));
        for (const auto& image : currencyImage_) image->SetSprite(data::CurrencySprite(ToLower(Trim(price.Currency))));
    }
    paymentHolder_->SetActive(selectedPriceId_.has_value());
    // Comes last, so a listener that asks for SelectedPriceId already gets the new one.
    SelectionChanged.Emit();
}

}  // namespace dezaz::rooms
