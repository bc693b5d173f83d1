/*
 * Lets the player switch the menu shop between normal and gifting, and keeps the strip in step
 * with it. The drop-down's choice arrives as a slug at OnChangeShopMode, which asks for a receiver
 * before it switches to gifting; cancelling goes back to normal. Both paths end in ShowMode, which
 * reads the mode from the shop and not from the slug. Present has to come first, because the other
 * steps use the shop it stores.
 */
#include "shop/feature/modes/ShopModeSwitcherController.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "shop/feature/ShopFeatureSwitches.h"
#include "shop/feature/catalogue/ShopConfigurationProvider.h"
#include "shop/feature/gifts/Popup_FindPlayertoSendGift.h"
#include "shop/feature/modes/MenuShop.h"
#include "shop/feature/modes/RTLDropDownWithAnimation.h"
#include "shop/packages/assets/ShopImage.h"

namespace dezaz::shop::packages {

REFLECT(ShopModeSwitcherController, Base(Component), modeStrip, dropDown, giftedPlayerPanel, giftedPlayer,
        giftedPanelTitleText, cancelButtonText, pageBackground, Operation(OnCancelGifting))

void ShopModeSwitcherController::OnCreated() {
    dropDown->slugChosen.Connect(this, &ShopModeSwitcherController::OnChangeShopMode);
}

void ShopModeSwitcherController::Present(MenuShop& shop) {
    shop_ = &shop;
    modeStrip->SetActive(foundation::ServiceLocator::Find<GiftingFeatureActivationService>().IsActive());
    giftedPanelTitleText->SetText(TextOf("gifted_panel_title_text"));
    cancelButtonText->SetText(TextOf("gifted_panel_cancel_gifting_title_text"));
    ShowMode();
}

Task<> ShopModeSwitcherController::OnChangeShopMode(std::string shopModeSlug) {
    // Every slug but the gifting one leads back to the normal mode.
    if (shopModeSlug != "gifting-shop-mode") co_return OnCancelGifting();
    const auto receiver =
        co_await Ref(foundation::Popups().OpenPopup<Popup_FindPlayertoSendGift>())->GetGiftedPlayerInfo();
    // An empty answer from the popup leaves the shop's mode as it was.
    if (receiver) {
        giftedPlayer->DisplayPlayerInfo(*receiver);
        shop_->SwitchMode(ShopMode::Gifting);
    }
    // Runs without a receiver too: the drop-down already shows gifting as selected, and the reset
    // in ShowMode takes it back to its default.
    ShowMode();
}

void ShopModeSwitcherController::OnCancelGifting() {
    shop_->SwitchMode(ShopMode::Normal);
    ShowMode();
}

void ShopModeSwitcherController::ShowMode() {
    const bool isGifting = shop_->IsInGiftMode();
    giftedPlayerPanel->SetActive(isGifting);
    dropDown->SetActive(!isGifting);
    // The reset emits no slug, so it does not lead back into OnChangeShopMode.
    dropDown->ResetDropDown();
    pageBackground->Show(ShopConfiguration()
                             .GetOverallTheme()[isGifting ? "gifting_page_background_url" : "page_background_url"]
                             .AsString());
}

}  // namespace dezaz::shop::packages
