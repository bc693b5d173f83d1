/*
 * Fills a price tag and goes back to the plain price once the discount runs out. Show sets the
 * prices and leaves the percent and the countdown to ShowDiscountAlone, which also serves callers
 * without a price.
 */
#include "meta/matchentry/modes/EntryPriceView.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "meta/matchentry/MatchEntryDiscountCountdownTimer.h"

namespace dezaz::meta {

REFLECT(EntryPriceView, price, discountContainer, originalCostWithRedLine, percentLabel, originalPriceLabel,
        discountedPriceLabel, countdownTimer)

void EntryPriceView::Show(int cost, MatchTypeDiscountData discount, Action onDiscountEnded) {
    // An inactive discount counts as 0 percent, which keeps the struck price hidden whatever
    // number it carries.
    const int percent = discount.IsActive() ? discount.DiscountPercent : 0;
    price->SetActive(true);
    originalCostWithRedLine->SetActive(percent > 0);
    originalPriceLabel->SetText(PersianNumber(cost));
    discountedPriceLabel->SetText(PersianNumber(MatchEntryDiscountCalculator::CalculateDiscountedPrice(cost, percent)));
    ShowDiscountAlone(discount, [=, this] {
        // Drawing the same cost without a discount removes the struck price as well, before the
        // caller hears of the end.
        Show(cost);
        Call(onDiscountEnded);
    });
}

void EntryPriceView::ShowDiscountAlone(MatchTypeDiscountData discount, Action onDiscountEnded) {
    discountContainer->SetActive(discount.IsActive());
    if (!discount.IsActive()) return;
    percentLabel->SetText(PersianNumber(discount.DiscountPercent) + "%");
    countdownTimer->StartCountdown(discount.DiscountEndTimeUtc, [this, onDiscountEnded] {
        discountContainer->SetActive(false);
        Call(onDiscountEnded);
    });
}

}  // namespace dezaz::meta
