#pragma once

#include "engine/async/Promise.h"
#include "foundation/ui/BasePopup.h"
#include "shop/packages/presenters/Shop.h"

namespace dezaz::shop::packages {

// A larger view of a package with a button of its own. There is a template for each kind of goods.
class PurchasePreviewPopup final : public foundation::BasePopup {
public:
    Task<PurchaseResult> Present(Shop& shop, const ShopPackageModel& package);

private:
    REFLECTED(PurchasePreviewPopup)

    void OnDestroyed() override;

    Ref<ShopPackageUnityView> shopPackageUnityView;
    Promise<PurchaseResult> answer_;
};

// Answers once: with the result of the purchase in it, or as cancelled however else it is closed.
Task<PurchaseResult> OpenPurchasePreviewPopup(Shop& shop, const ShopPackageModel& package);

}  // namespace dezaz::shop::packages
