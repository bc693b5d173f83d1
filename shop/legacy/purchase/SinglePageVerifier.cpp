/*
 * Has the backend verify a store purchase and reports first purchases to analytics. Verify sends
 * the proof together with the package type, and a good reply goes through SendAnalyticEvents
 * before the result is returned.
 */
#include "shop/legacy/purchase/SinglePageVerifier.h"

#include "engine/base/Strings.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "server/request/Send.h"
#include "shop/payment/PurchaseVerifierRequest.h"

namespace dezaz::shop::legacy {
namespace {

// Raises the event at that place, counted from 1; false when there is none.
template <class... Events>
bool RaiseNumbered(int number) {
    // The fold counts through the events and stops at the match: for 2, the first is passed over,
    // the second is raised and the rest are not looked at. A number of 0 or beyond the list raises
    // none.
    int place = 0;
    return ((++place == number && (foundation::Events().Propagate(Events(), nullptr), true)) || ...);
}

void SendAnalyticEvents(const payment::VerifyPurchaseResponseData& reply, const std::string& sku) {
    using namespace foundation::micro_events;
    // The last character of the sku is read as a digit, so one ending in 3 gives 3. Zero, for a
    // repeated purchase or an empty sku, matches no event.
    const int size = reply.isPackageFirstPurchase && !sku.empty() ? sku.back() - '0' : 0;
    const bool wasCoinPack =
        Contains(sku, "coin") && RaiseNumbered<ShopFirstPurchaseCoin1, ShopFirstPurchaseCoin2, ShopFirstPurchaseCoin3,
                                               ShopFirstPurchaseCoin4, ShopFirstPurchaseCoin5>(size);
    // wasCoinPack is true just when a coin event was raised, so a sku that names both is not
    // reported twice.
    if (!wasCoinPack && Contains(sku, "gem")) {
        RaiseNumbered<ShopFirstPurchaseGem1, ShopFirstPurchaseGem2, ShopFirstPurchaseGem3, ShopFirstPurchaseGem4,
                      ShopFirstPurchaseGem5, ShopFirstPurchaseGem6>(size);
    }
    // The totals depend on the reply's own flags and not on the sku or its number.
    if (reply.isCoinFirstPurchase) foundation::Events().Propagate(ShopFirstPurchaseCoinTotal(), nullptr);
    if (reply.isGemFirstPurchase) foundation::Events().Propagate(ShopFirstPurchaseGemTotal(), nullptr);
}

}  // namespace

Task<bool> SinglePageVerifier::Verify(payment::StorePurchase purchase) {
    // The backend knows this page's purchases under an older name of the application.
    const payment::PurchaseProof proof{purchase.ProductId, purchase.PurchaseToken, "com.tovaro.dezaz",
                                       purchase.OrderId};
    const auto reply = co_await server::Send<payment::PurchaseVerifierRequest>(type_, proof);
    if (reply) SendAnalyticEvents(*reply, purchase.ProductId);
    // A refusal because the goods were granted before counts as success, so verifying the same
    // purchase again does not fail. It raises no analytics events, as there is no reply to read.
    co_return reply || payment::PurchaseVerifierRequest::WasGrantedBefore(reply.Message());
}

}  // namespace dezaz::shop::legacy
