/*
 * Declares the purchase handler whose price is an ad watched to its end.
 */
#pragma once

#include "shop/payment/PurchaseHandler.h"

namespace dezaz::shop::payment {

class WatchAdCostPurchaseHandler final : public PurchaseHandler {
public:
    Task<PurchaseResult> PurchaseAsync(ShopPackageModel package) override;
};

}  // namespace dezaz::shop::payment
