/*
 * Fills one button of the confirm popup with its text, colour and action, and on request with a
 * price.
 */
#include "rooms/views/ConfirmPopupButtonView.h"

#include "data/services/wallet/CurrenciesImageConfig.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::rooms {

REFLECT(ConfirmPopupButtonView, Base(Component), button_, image_, labelText_, currencyContainer_, currencyIcon_,
        currencyLabel_)

void ConfirmPopupButtonView::Setup(std::string text, Action action, ButtonType type) {
    labelText_->SetText(std::move(text));
    image_->SetSkin(type == ButtonType::Primary ? "green" : "red");
    button_->SetListener(this, [action] { Call(action); });
}

// Currency names may come with blanks and capitals, so " Coin" is looked up as "coin". The
// container is switched on here and not switched off again by this class.
void ConfirmPopupButtonView::SetPrice(int amount, std::string_view currency) {
    currencyContainer_->SetActive(true);
    currencyLabel_->SetText(PersianNumber(amount));
    currencyIcon_->SetSprite(data::CurrencySprite(ToLower(Trim(currency))));
}

void ConfirmPopupButtonView::Click() {
    button_->Click();
}

}  // namespace dezaz::rooms
