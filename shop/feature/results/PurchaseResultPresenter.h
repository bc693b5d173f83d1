#pragma once

#include "engine/base/Action.h"
#include "shop/packages/model/PurchaseResult.h"
#include "shop/packages/model/ShopPackageModel.h"

namespace dezaz::shop::packages {

// What follows the player's own purchase in any shop: the device's memory of it, and the analytics.
void RecordPurchase(const ShopPackageModel& package);

// The rewards, the sent gift, or the dialog of the failure's cause. That of a shortage leads on by the action.
void ShowPurchaseResult(const ShopPackageModel& package, PurchaseResult result, ShopMode mode, Action goToCurrencies);

}  // namespace dezaz::shop::packages
