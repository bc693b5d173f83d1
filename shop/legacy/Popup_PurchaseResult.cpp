/*
 * Shows one of two texts and hides the other, then returns the popup itself so that calls can be
 * chained.
 */
#include "shop/legacy/Popup_PurchaseResult.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::shop::legacy {

REFLECT(Popup_PurchaseResult, Base(foundation::BasePopup), successfulText, failedText)

Popup_PurchaseResult* Popup_PurchaseResult::Setup(bool wasSuccessful) {
    successfulText->SetActive(wasSuccessful);
    failedText->SetActive(!wasSuccessful);
    return this;
}

}  // namespace dezaz::shop::legacy
