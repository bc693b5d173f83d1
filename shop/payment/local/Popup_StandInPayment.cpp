/*
 * Opens the sheet, fills in its labels and waits on a promise that either a button or the sheet's
 * destruction settles.
 */
#include "shop/payment/local/Popup_StandInPayment.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::shop::payment {

REFLECT(Popup_StandInPayment, Base(foundation::BasePopup), seller, product, price, Operation(Pay), Operation(Break))

Task<Popup_StandInPayment::Choice> Popup_StandInPayment::Ask(std::string seller, std::string product,
                                                             std::string price) {
    auto* sheet = foundation::Popups().OpenPopup<Popup_StandInPayment>();
    // No sheet means no button to press, so answer now instead of waiting.
    if (!sheet) co_return Choice::Fail;
    sheet->seller->SetText(seller);
    sheet->product->SetText(product);
    sheet->price->SetText(price);
    co_return co_await sheet->choice_.GetTask();
}

void Popup_StandInPayment::Choose(Choice choice) {
    // Captures copies of the promise and the choice, not the sheet, so the callback does not
    // depend on the sheet's lifetime.
    Close([answer = choice_, choice] { answer.Resolve(choice); });
}

}  // namespace dezaz::shop::payment
