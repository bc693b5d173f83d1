/*
 * Picks the handler for a package's cost and waits for its result. Mistakes thrown on the way are
 * logged and become a failed result, so the registry has to be set before the first purchase but a
 * caller needs no catch of its own.
 */
#include "shop/payment/PaymentSystem.h"

#include "engine/base/Log.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::shop::payment {

PLAIN_INSTALLER(PaymentSystemInstaller, PaymentSystem)

PaymentSystem& Payments() {
    return foundation::ServiceLocator::Find<PaymentSystem>();
}

Task<PurchaseResult> PaymentSystem::PurchaseAsync(ShopPackageModel package) {
    if (!IsConfigured()) {
        Log::Error(
            "Payment system is not configured (SetPurchaseHandlerRegistry was never called before this purchase). "
            "Aborting purchase. Check the shop/payment bootstrap order.");
        // An empty result means Failed, the default outcome.
        co_return {};
    }
    try {
        const auto handler = registry_.find(package.cost.kind);
        Expect(handler != registry_.end(), "No purchase handler registered for cost type '{}'.",
               EnumName(package.cost.kind));
        // Set before the handler runs, because the verifier reads it when a store's purchase comes
        // without a payload.
        lastType_ = package.type;
        // The await has to stand inside the try; otherwise what the handler throws later would
        // pass the catch by.
        co_return co_await handler->second->PurchaseAsync(package);
    } catch (const std::exception& mistake) {
        // Whoever waits has a button disabled or an overlay up.
        Log::Exception(mistake);
        co_return {.message = mistake.what()};
    }
}

}  // namespace dezaz::shop::payment
