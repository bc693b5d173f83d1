/*
 * Dresses the purchase button for a price, a video to watch, a cooldown or a plain notice. Each of
 * these looks begins with ShowOnly(), which clears the extras of the one before, and ends up
 * setting whether the button can be pressed. The punching that invites a tap depends on that and
 * on hasOpened_, and UpdatePunching() must run whenever either changes.
 */
#include "shop/packages/views/PurchaseButtonUnityViewAttribute.h"

#include "data/services/wallet/CurrenciesImageConfig.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "shop/feature/texts/TextProvider.h"
#include "shop/packages/views/ShopTexts.h"

namespace dezaz::shop::packages {

REFLECT(PurchaseButtonUnityViewAttribute, Base(ShopAttributeUnityView), purchaseButton, backgroundImage,
        mainPurchaseButtonText, countdown, currencyImage, currencyText, discountPriceContainer, discountedCostText,
        openingAnimator, Optional(punchingAnimator))

void PurchaseButtonUnityViewAttribute::ApplyCost(const ShopPackageModel& package) {
    const VisualConfigsAttribute& visuals = package.Visuals();
    // Null when the cost is of another type, which is then shown as free, without a currency.
    const auto* price = std::get_if<NormalCost>(package.CostToPay());
    ShowOnly(price ? PersianNumber(price->currency.amount) : TextOf("free_currency_text"));
    backgroundImage->Show(visuals.Url(ShopPicture::PurchaseButtonBackground));
    // Real money is named by a text, and any other currency by a picture.
    if (price && price->currency.kind == ItemKind::RealCurrency) {
        currencyText->SetText(TextOf("tooman_currency_type_text"));
        currencyText->SetActive(true);
    } else if (price) {
        ShowCurrencyImage(data::CurrencySprite(price->currency.identifier), visuals.Url(ShopPicture::Currency));
    }
    // discountedCostText takes the purchase attribute's own cost, while the main text comes from
    // CostToPay(). A package with a discount must therefore carry the purchase attribute too,
    // which is dereferenced unchecked.
    if (package.HasAttribute<ShopPackageDiscountedCostAttribute>()) {
        discountedCostText->SetText(
            PersianNumber(PriceOf(package.GetAttribute<ShopPackagePurchaseButtonAttribute>()->cost)));
        discountPriceContainer->SetActive(true);
    }
    SetPurchaseButtonInteractable(true);
}

void PurchaseButtonUnityViewAttribute::ApplyWatchAdAvailableVisuals(int adsCount,
                                                                    const VisualConfigsAttribute& visuals) {
    ShowOnly(TextOf("watch_ads_currency_text") + ToPersianDigits(adsCount));
    ShowCurrencyImage(Sprite::Find("icons/television"), visuals.Url(ShopPicture::Ads));
    SetPurchaseButtonInteractable(true);
}

void PurchaseButtonUnityViewAttribute::ApplyWatchAdCooldown(DateTime end, Action onEnded) {
    // Must come before the count starts, since ShowOnly() stops the countdown. The button stays
    // disabled until another look is applied; nothing here enables it when the time is up.
    ApplyNotice({});
    countdown->formatter = ClockWithoutDays;
    countdown->CountTo(end, std::move(onEnded));
}

void PurchaseButtonUnityViewAttribute::ApplyNotice(std::string text) {
    ShowOnly(std::move(text));
    SetPurchaseButtonInteractable(false);
}

void PurchaseButtonUnityViewAttribute::SetPurchaseButtonInteractable(bool interactable) {
    purchaseButton->SetInteractable(interactable);
    UpdatePunching();
}

void PurchaseButtonUnityViewAttribute::PlayShowingAnimation() {
    openingAnimator->PlayAnimation().OnComplete([this] {
        // Punching waits for the end of the opening, as both work on scale and would disturb each
        // other.
        hasOpened_ = true;
        UpdatePunching();
    });
}

void PurchaseButtonUnityViewAttribute::ResetView() {
    ShopAttributeUnityView::ResetView();
    hasOpened_ = false;
    // Goes before the opening animator's reset, because it sets a scale of 1. In the other order
    // it could make a button visible that has just been shrunk to 0.
    UpdatePunching();
    openingAnimator->ResetAnimation();
}

void PurchaseButtonUnityViewAttribute::ShowOnly(std::string mainText) {
    // Stopped first, so that a cooldown left running cannot go on under the new look.
    countdown->Stop();
    mainPurchaseButtonText->SetText(std::move(mainText));
    currencyImage->SetActive(false);
    currencyText->SetActive(false);
    discountPriceContainer->SetActive(false);
}

void PurchaseButtonUnityViewAttribute::ShowCurrencyImage(Sprite builtIn, const std::string& url) {
    // The built-in sprite fills the place at once, and the one from the address replaces it
    // afterwards.
    currencyImage->Show(std::move(builtIn));
    currencyImage->ChangeTo(url);
    currencyImage->SetActive(true);
}

void PurchaseButtonUnityViewAttribute::UpdatePunching() {
    if (!punchingAnimator) return;
    punchingAnimator->StopAnimation();
    // Stopping leaves the object at whatever size the punch had reached, so full size is restored
    // by hand.
    punchingAnimator->GetTransform().SetScale(1);
    if (hasOpened_ && purchaseButton->IsInteractable()) punchingAnimator->PlayAnimation();
}

}  // namespace dezaz::shop::packages
