#pragma once

#include "engine/async/Task.h"
#include "engine/base/Object.h"
#include "shop/payment/PurchaseResult.h"
#include "shop/payment/ShopPackageModel.h"

namespace dezaz::shop::payment {

// One way of paying. A purchase that does not come about is a result; only a mistake of the caller's throws.
class PurchaseHandler : public Object {
public:
    virtual Task<PurchaseResult> PurchaseAsync(ShopPackageModel package) = 0;
};

}  // namespace dezaz::shop::payment
