/*
 * Keeps the ids of bought one-off packages in a data field. The overloads that take a package
 * first ask IsOneOff, so a pure currency package is neither stored nor reported as bought, while
 * those that take an id use it as given. The service holds no copy of its own, and each call goes
 * to the field.
 */
#include "shop/feature/results/PurchasedShopPackagesCacheService.h"

#include <algorithm>

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Lists.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "shop/packages/model/ShopPackageModel.h"

namespace dezaz::shop::packages {
namespace {

// Gems alone can be bought again, but gems together with an avatar count as one-off. The empty
// list is tested separately, since all_of is true for it and would make the package look like pure
// currency.
bool IsOneOff(const ShopPackageModel& package) {
    const auto isMoney = [](const ShopPackageItem& item) { return item.kind == ItemKind::VirtualCurrency; };
    return package.HasAttribute<ShopPackageIdAttribute>() &&
           (package.Items().empty() || !std::ranges::all_of(package.Items(), isMoney));
}

}  // namespace

PLAIN_INSTALLER(PurchasedShopPackagesCacheServiceInstaller, PurchasedShopPackagesCacheService)

PurchasedShopPackagesCacheService& PurchasedPackages() {
    return foundation::ServiceLocator::Find<PurchasedShopPackagesCacheService>();
}

void PurchasedShopPackagesCacheService::Cache(const ShopPackageModel& package) {
    if (IsOneOff(package)) Cache(package.Id());
}

void PurchasedShopPackagesCacheService::Cache(int shopPackageId) {
    // The check keeps an id from entering the list twice.
    if (!IsPurchased(shopPackageId)) data::Field<data::PurchasedShopPackageIds>().AddValue(shopPackageId);
}

bool PurchasedShopPackagesCacheService::IsPurchased(const ShopPackageModel& package) const {
    return IsOneOff(package) && IsPurchased(package.Id());
}

bool PurchasedShopPackagesCacheService::IsPurchased(int shopPackageId) const {
    return Contains(data::Field<data::PurchasedShopPackageIds>().value, shopPackageId);
}

void PurchasedShopPackagesCacheService::Clear() {
    data::Field<data::PurchasedShopPackageIds>().WipeList();
}

}  // namespace dezaz::shop::packages
