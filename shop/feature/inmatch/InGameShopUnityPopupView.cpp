/*
 * Fills the in-match shop's popup with its texts and a card for each package, and announces its
 * opening and closing as events. The shop calls Present once the popup is open; the closing is
 * announced from OnDestroyed.
 */
#include "shop/feature/inmatch/InGameShopUnityPopupView.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "shop/api/InGameShopControllerService.h"
#include "shop/feature/texts/TextProvider.h"
#include "shop/packages/presenters/Shop.h"

namespace dezaz::shop::packages {

REFLECT(InGameShopUnityPopupView, Base(foundation::BasePopup), headerTitleText, descriptionText, itemsViewTransform)

void InGameShopUnityPopupView::Present(Shop& shop, const ShopPackages& packages) {
    headerTitleText->SetText(TextOf("in_game_shop_popup_title_text"));
    descriptionText->SetText(TextOf("in_game_shop_popup_description_text"));
    for (const ShopPackageModel& package : packages) {
        // The shop may return no card for a package; that one is passed over and the rest still
        // appear.
        if (ShopPackageUnityView* card = shop.Present(package, *itemsViewTransform)) card->PlayShowingAnimation();
    }
    // Sent last, when the texts and cards are in place.
    foundation::Events().Propagate(OpenInGameShopPopupEvent(), this);
}

void InGameShopUnityPopupView::OnDestroyed() {
    // The bus is gone when the whole client ends.
    if (auto* events = foundation::ServiceLocator::TryFind<foundation::EventManager>())
        events->Propagate(CloseInGameShopPopupEvent(), this);
    // The base class comes last, as the event above still names this popup as its sender.
    BasePopup::OnDestroyed();
}

}  // namespace dezaz::shop::packages
