#pragma once

#include "engine/base/Object.h"
#include "foundation/locator/Service.h"

namespace dezaz::shop::packages {

class ShopPackageModel;

// Remembers on the device which one-off packages the player has bought. Coins and gems can be bought again and again,
// and are never recorded.
class PurchasedShopPackagesCacheService final : public Object, public foundation::Service {
public:
    void Cache(const ShopPackageModel& package);
    void Cache(int shopPackageId);
    bool IsPurchased(const ShopPackageModel& package) const;
    bool IsPurchased(int shopPackageId) const;
    void Clear();
};

// The one in the service locator.
PurchasedShopPackagesCacheService& PurchasedPackages();

}  // namespace dezaz::shop::packages
