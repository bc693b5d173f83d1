/*
 * Decides whether a store's purchase counts as verified. It finds the package type, sends the
 * proof to the backend, and also accepts a refusal which says that the goods were granted before.
 */
#include "shop/payment/DefaultPackagePurchaseVerifier.h"

#include "data/store/ApplicationMetaDataContainer.h"
#include "server/request/Send.h"
#include "shop/payment/PaymentSystem.h"
#include "shop/payment/PurchaseVerifierRequest.h"

namespace dezaz::shop::payment {

Task<bool> DefaultPackagePurchaseVerifier::Verify(StorePurchase purchase) {
    // A purchase without a payload takes the type that PaymentSystem noted last, which is Currency
    // if none has been started. A payload that cannot be read yields no type and fails below.
    const std::optional<ShopPackageType> type = purchase.DeveloperPayload.empty()
                                                    ? Payments().GetLastShopPackageTypeInPurchasingFlow()
                                                    : FromDeveloperPayload(purchase.DeveloperPayload);
    Expect(type, "The purchase's payload names no package type");
    // The order id stays empty, so the request leaves it out.
    const PurchaseProof proof{purchase.ProductId, purchase.PurchaseToken,
                              data::ApplicationMetaDataContainer::GetPackageName()};
    const auto reply = co_await server::Send<PurchaseVerifierRequest>(*type, proof);
    co_return reply || PurchaseVerifierRequest::WasGrantedBefore(reply.Message());
}

}  // namespace dezaz::shop::payment
