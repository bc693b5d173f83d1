#pragma once

#include "meta/rewards/receiver/api/GrantedRewardsPresentation.h"
#include "shop/packages/model/ShopPackageModel.h"

namespace dezaz::shop::packages {

// What the package grants, each with the place in the header that it flies to. The amounts before a bonus are no goods.
meta::rewards::RewardPresentationEntries MapToRewards(const ShopPackageModel& package);

}  // namespace dezaz::shop::packages
