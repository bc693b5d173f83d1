#pragma once

#include "engine/async/Task.h"
#include "shop/packages/presenters/Shop.h"

namespace dezaz::shop::packages {

// A whole purchase in the shop's present mode: the question before a gift, the payment under the overlay, the wallet's
// reload and the shop's presentation of the result. It runs to its end whatever becomes of the card.
Task<PurchaseResult> PurchaseAsync(std::shared_ptr<Shop> shop, ShopPackageModel package);

}  // namespace dezaz::shop::packages
