/*
 * Pays for a package by showing an ad under the package's id. An outcome other than
 * WatchedSuccessfully counts as a failed purchase.
 */
#include "shop/payment/WatchAdCostPurchaseHandler.h"

#include "foundation/locator/ServiceLocator.h"
#include "shop/feature/AdManager.h"

namespace dezaz::shop::payment {

Task<PurchaseResult> WatchAdCostPurchaseHandler::PurchaseAsync(ShopPackageModel package) {
    const AdOutcome outcome = co_await foundation::ServiceLocator::Find<AdManager>().ShowAd(package.id);
    co_return {outcome == AdOutcome::WatchedSuccessfully ? PurchaseOutcome::Success : PurchaseOutcome::Failed};
}

}  // namespace dezaz::shop::payment
