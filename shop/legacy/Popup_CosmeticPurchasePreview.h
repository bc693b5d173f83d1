#pragma once

#include "data/items/ItemPresentationData.h"
#include "foundation/ui/BasePopup.h"
#include "shop/legacy/ShopPackage.h"

namespace dezaz {
class CanvasGroup;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class ItemPresentation;
}

namespace dezaz::shop::legacy {

class PriceTag;

// Shows what coins or gems are about to buy, takes the purchase press, and celebrates the success.
class Popup_CosmeticPurchasePreview final : public foundation::BasePopup {
public:
    struct Goods {
        // "avatar", "sticker", "coupon" or "package".
        std::string rewardType;
        data::ItemPresentationData picture;
        int price = 0;
        CurrencyType currency = CurrencyType::Gem;
        bool hasSupporter = false;
    };

    void Setup(const Goods& goods, Action requestToPurchase);
    // One of these answers the request; until then further presses are ignored.
    void PurchaseSuccessful();
    void PurchaseFailed() { alreadyPressed_ = false; }

private:
    REFLECTED(Popup_CosmeticPurchasePreview)

    void OnPressPurchase();

    Ref<Label> title;
    Ref<CanvasGroup> framing;
    Ref<data::ItemPresentation> picture;
    // An avatar ends in a straight line, and so stands on the frame's lower edge.
    Vec2 bustPosition;
    Ref<PriceTag> purchaseButton;
    Ref<SceneObject> continueText;
    Ref<SceneObject> rays;
    Action requestToPurchase_;
    bool alreadyPressed_ = false;
    bool hasSupporter_ = false;
};

}  // namespace dezaz::shop::legacy
