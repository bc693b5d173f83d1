#pragma once

#include "shop/packages/model/ShopPackageModel.h"

namespace dezaz::shop::packages {

// For good: what is only lent can still be bought. One coupon held counts.
bool IsItemInWallet(const ShopPackageItem& item);
// Whether the package has nothing more to sell to this player.
bool IsBought(const ShopPackageModel& package);

}  // namespace dezaz::shop::packages
