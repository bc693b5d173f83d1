/*
 * Fills a card for one plan and lets its drop-down list decide which price is shown. Entry 0 is
 * the request to choose, so entry n belongs to price n - 1. The purchase button is visible only
 * for an entry that has a price.
 */
#include "rooms/views/create/RoomPlanView.h"

#include "data/services/wallet/CurrenciesImageConfig.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Dropdown.h"
#include "rooms/views/create/RoomPlanPicker.h"

namespace dezaz::rooms {

REFLECT(RoomPlanView, Base(Component), planTitleText_, planBackgroundImage_, attributesHolder_, dropDown_,
        purchaseButton_, currencyText_, currencyImage_, Operation(OnEntryChosen), Operation(Purchase))

void RoomPlanView::Init(PlanDetail plan) {
    plan_ = std::move(plan);
    planTitleText_->SetText(plan_.PlanName);
    planBackgroundImage_->SetSkin(plan_.IsVip ? "vipRoomRow" : "panel");
    ShowPlanFeatures(*attributesHolder_, plan_.PlanFeatures);
    std::vector<std::string> entries{"مدت زمان اتاق را مشخص کن"};
    for (const CurrencyDto& option : plan_.PriceOptions) entries.push_back(DurationLabel(option));
    dropDown_->SetOptions(std::move(entries));
    // Set silently and followed by a direct call, so the card is reset even if the list already
    // stood at 0.
    dropDown_->SetValueWithoutNotify(0);
    OnEntryChosen(0);
}

void RoomPlanView::OnEntryChosen(int entry) {
    // With two prices, entries 1 and 2 pass, while 0 and a third duration do not.
    const bool hasPrice = entry >= 1 && entry <= std::ssize(plan_.ConvertedPrices);
    purchaseButton_->SetActive(hasPrice);
    // Cleared before the early return, so that no former price id survives.
    selectedPriceId_ = 0;
    if (!hasPrice) return;
    const CurrencyDto& price = plan_.ConvertedPrices[entry - 1];
    selectedPriceId_ = price.Id;
    currencyText_->SetText(PersianNumber(price.Amount));
    currencyImage_->SetSprite(data::CurrencySprite(ToLower(Trim(price.Currency))));
}

}  // namespace dezaz::rooms
