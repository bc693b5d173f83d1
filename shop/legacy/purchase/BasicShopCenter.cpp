/*
 * Buys a package by awaiting its handler, and sends the result to the caller and the shop.
 */
#include "shop/legacy/purchase/BasicShopCenter.h"

#include "engine/base/Lists.h"

namespace dezaz::shop::legacy::center {

Task<> BasicShopCenter::Purchase(PackagePointer package, Action onSuccess, Action onFailure) {
    // The order of assignment matters: a handler for a base class, if assigned earlier, also takes
    // packages of derived classes.
    const auto* handling = FindIf(handlers_, [&](const auto& each) { return each.isAppliedTo(package); });
    bool wasBought = false;
    if (handling) wasBought = co_await handling->purchaseHandler(package);
    if (wasBought) package->Apply();
    Call(wasBought ? onSuccess : onFailure);
    Call(wasBought ? globalOnPurchaseSucceeded : globalOnPurchaseFailed, package);
}

}  // namespace dezaz::shop::legacy::center
