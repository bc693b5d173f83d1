#pragma once

#include "shop/packages/model/ShopPackageModel.h"
#include "shop/packages/views/AttributeViews.h"

namespace dezaz::shop::packages {

// The button of a card or a preview. Each look replaces the one before, with its pictures and its countdown.
class PurchaseButtonUnityViewAttribute final : public ShopAttributeUnityView {
public:
    // What is to be paid, and beside a discounted price the listed one.
    void ApplyCost(const ShopPackageModel& package);
    void ApplyWatchAdAvailableVisuals(int adsCount, const VisualConfigsAttribute& visuals);
    void ApplyWatchAdCooldown(DateTime end, Action onEnded);
    // A text such as "bought" in the place of the price; the button is off.
    void ApplyNotice(std::string text);
    void SetPurchaseButtonInteractable(bool interactable);

    void PlayShowingAnimation() override;
    void ResetView() override;

    Ref<Button> purchaseButton;

private:
    REFLECTED(PurchaseButtonUnityViewAttribute)

    void ShowOnly(std::string mainText);
    void ShowCurrencyImage(Sprite builtIn, const std::string& url);
    void UpdatePunching();

    Ref<ShopImage> backgroundImage;
    Ref<Label> mainPurchaseButtonText;
    Ref<data::CountdownLabel> countdown;
    Ref<ShopImage> currencyImage;
    Ref<Label> currencyText;
    Ref<SceneObject> discountPriceContainer;
    Ref<Label> discountedCostText;
    Ref<OpeningAnimator> openingAnimator;
    Ref<PunchingAnimator> punchingAnimator;
    bool hasOpened_ = false;
};

}  // namespace dezaz::shop::packages
