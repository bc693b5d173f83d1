#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "shop/legacy/ShopPackage.h"

namespace dezaz {
class Button;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class ItemPresentation;
}

namespace dezaz::shop::legacy {

class PriceTag;
class SupporterMark;

// The card of a package: coins or gems for money, with or without a bonus, or an avatar or a sticker for coins or gems.
class ShopPackagePresenter : public Component {
public:
    virtual void Setup(const ShopPackage& package, Action onPurchase);

protected:
    // The price, or that the player has it already. Tells whether he can buy it.
    bool ShowPrice();
    void SetBuyable(bool isBuyable);

    ShopPackage packageData;
    Ref<Button> button;
    Ref<PriceTag> purchaseButton;
    Ref<data::ItemPresentation> itemImage;

private:
    REFLECTED(ShopPackagePresenter)

    float goldBgThreshold = 0;
    Ref<SceneObject> goldBackground;
    Ref<SceneObject> mostPopularBadge;
    Ref<SceneObject> bestSellingBadge;
    Ref<Label> amountText;
    Ref<SceneObject> usualAmount;
    Ref<Label> displayAmountText;
    Ref<SupporterMark> supporterMark;
};

}  // namespace dezaz::shop::legacy
