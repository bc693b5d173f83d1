#pragma once

#include "shop/legacy/cards/ShopPackagePresenter.h"

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::shop::legacy {

// An avatar or a sticker of which so many are sold for a time. The card changes by itself at the start and at the end.
class ShopLimitedPackagePresenter final : public ShopPackagePresenter {
public:
    void Setup(const ShopPackage& package, Action onPurchase) override;

private:
    REFLECTED(ShopLimitedPackagePresenter)

    void ShowState();
    void ShowOnSale();

    Ref<Label> bannerTitleText;
    Ref<Label> limitedCountText;
    Ref<Label> countdownPrefixText;
    Ref<data::CountdownLabel> countdownTimer;
    Ref<SceneObject> soldOutImage;
};

}  // namespace dezaz::shop::legacy
