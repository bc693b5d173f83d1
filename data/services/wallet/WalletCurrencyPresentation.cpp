/*
 * Fills one currency display: the amount in Persian digits, the icon, and the plus button, which
 * is shown only on request.
 */
#include "data/services/wallet/WalletCurrencyPresentation.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::data {

REFLECT(WalletCurrencyPresentation, Base(Component), currencyAmountText, currencyImage, plusButton)

void WalletCurrencyPresentation::Setup(int currencyAmount, Sprite icon, Action plusButtonAction,
                                       bool isPlusButtonActive) {
    // The action is captured by value because the tap comes after Setup has returned. With the
    // button inactive, an earlier listener is left in place.
    if (isPlusButtonActive) plusButton->SetListener(this, [plusButtonAction] { Call(plusButtonAction); });
    plusButton->SetActive(isPlusButtonActive);
    currencyAmountText->SetText(PersianNumber(currencyAmount));
    currencyImage->SetSprite(std::move(icon));
}

}  // namespace dezaz::data
