#pragma once

#include "shop/payment/PurchaseHandler.h"

namespace dezaz::shop::payment {

class PaymentController;

// Pays through the market of the build, or the fallback market. The choice is made once, here; a build whose market
// has no way of paying fails to construct one.
class RealMoneyPurchaseHandler final : public PurchaseHandler {
public:
    RealMoneyPurchaseHandler();

    Task<PurchaseResult> PurchaseAsync(ShopPackageModel package) override;

private:
    std::shared_ptr<PaymentController> controller_;
};

}  // namespace dezaz::shop::payment
