#pragma once

#include "engine/async/Task.h"
#include "engine/base/Result.h"
#include "engine/json/JsonNode.h"
#include "shop/packages/sections/ShopSectionDto.h"

namespace dezaz::shop::packages {

struct RotationalShopPackagesData {
    ShopPackages shopPackages;
    // Long past when the server's time cannot be read.
    DateTime nextRotate;
};

struct InGameShopModel {
    ShopPackages shopPackageModels;
    bool status = false;
};

// Each answers from its cache while that is current. Both modes of the shop ask the same.
Task<Result<JsonNode>> RequestShopConfiguration();
Task<Result<std::vector<ShopSectionDto>>> RequestShopSections();
Task<Result<ShopPackages>> RequestCurrencyShopPackages();
Task<Result<RotationalShopPackagesData>> RequestRotationalShopPackages();
Task<Result<InGameShopModel>> RequestInGameShopPackages();

Task<Result<ShopPackages>> RequestLimitedOfferShopPackages();
Task<Result<WatchAdCost>> RequestWatchVideoAvailability();

}  // namespace dezaz::shop::packages
