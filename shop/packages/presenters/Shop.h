#pragma once

#include "engine/base/Signal.h"
#include "shop/packages/model/PurchaseResult.h"
#include "shop/packages/views/ShopPackageUnityViewFactory.h"

namespace dezaz::shop::packages {

// What the cards of one shop have in common. There are two: the menu's, and the small one over a match. A running
// purchase keeps its shop, so that the outcome is dealt with even when the screen has gone.
class Shop : public Object {
public:
    // Fills a card, which stays invisible until it is animated. Null, with a line in the log, when there can be none.
    ShopPackageUnityView* Present(const ShopPackageModel& package, SceneObject& parent);
    void Clear(SceneObject& parent) { viewFactory_.Clear(parent); }

    virtual ShopMode Mode() const { return ShopMode::Normal; }
    bool IsInGiftMode() const { return Mode() == ShopMode::Gifting; }
    // Once for every purchase that was not cancelled.
    virtual void PresentPurchaseResult(const ShopPackageModel& package, PurchaseResult result, ShopMode mode) = 0;

    Signal<> OnShopModeSwitchEvent;
    // A video has been watched, which changes what all video packages offer.
    Signal<> UpdateWatchAdsButtonState;

private:
    ShopPackageUnityViewFactory viewFactory_;
};

}  // namespace dezaz::shop::packages
