/*
 * Takes a starter pack from payment to rewards in one coroutine. The pack is passed by value
 * because the coroutine runs on after its caller has returned.
 */
#include "shop/offers/starter/StarterPackPurchase.h"

#include "engine/base/Log.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "shop/offers/OfferPurchase.h"
#include "shop/offers/starter/StarterPackContainer.h"

namespace dezaz::shop::offers {

Task<> PurchaseStarterPackPackage(StarterPackPackage package) {
    Log::Info("[Starter Pack] Initiating purchase for package: {0} | SKU: {1} | Price: {2}", Log::OneLine(package.name),
              Log::OneLine(package.sku), package.price);
    const payment::ShopPackageModel order{
        package.id, {payment::CostKind::RealCash, package.price}, payment::ShopPackageType::StarterOffer, package.sku};
    // A failed or cancelled payment ends here, before anything is marked, reported or closed, so
    // the player can try again from the same popup.
    if (!co_await PayForOffer(order)) co_return Log::Warning("[Starter Pack] Purchase failed.");
    StarterPacks().MarkPurchased(package.id);
    StarterPacks().SendStarterPackDataGetterRequest();

    co_await ShowPurchaseSuccess();
    ReportOfferSale({package.price, package.sku, package.adjustEventId, package.TotalOf("coin"), package.TotalOf("gem"),
                     "Starter Pack", package.name});
    // Has to come before the rewards, whose popup would otherwise be closed along with the rest.
    foundation::Popups().CloseAllPopups(0);
    ShowReceivedItems(package.items);
}

}  // namespace dezaz::shop::offers
