#pragma once

#include "engine/async/Task.h"
#include "foundation/app/EventManager.h"
#include "shop/legacy/ShopPackage.h"
#include "shop/payment/ShopPackageModel.h"

namespace dezaz::shop::legacy {

// Carries a purchase with money through the market's store or pay page, one at a time. It also hears a pay page's
// return that no purchase waits for any more.
class ShopPurchaseFlowHandler final : public Object, public foundation::EventListener {
public:
    ShopPurchaseFlowHandler();

    // Whether the goods were granted. It is false, too, for a market that has no way of paying.
    Task<bool> Purchase(ShopPackage package, payment::ShopPackageType type);

private:
    void OnEvent(const foundation::GameEvent& event, Object*) override;

    bool isPurchasing_ = false;
};

}  // namespace dezaz::shop::legacy
