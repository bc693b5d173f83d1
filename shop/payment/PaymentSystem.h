#pragma once

#include <map>

#include "foundation/locator/Service.h"
#include "shop/payment/PurchaseHandler.h"

namespace dezaz::shop::payment {

using PurchaseHandlerRegistry = std::map<CostKind, std::shared_ptr<PurchaseHandler>>;

// Buys a package in whichever way its cost asks for. A purchase goes on when its caller is gone.
class PaymentSystem final : public Object, public foundation::Service {
public:
    // Always ends in a result. The caller reads the wallet again after a success.
    Task<PurchaseResult> PurchaseAsync(ShopPackageModel package);

    void SetPurchaseHandlerRegistry(PurchaseHandlerRegistry registry) { registry_ = std::move(registry); }
    bool IsConfigured() const { return !registry_.empty(); }
    ShopPackageType GetLastShopPackageTypeInPurchasingFlow() const { return lastType_; }

private:
    PurchaseHandlerRegistry registry_;
    ShopPackageType lastType_ = ShopPackageType::Currency;
};

// The one in the service locator.
PaymentSystem& Payments();

}  // namespace dezaz::shop::payment
