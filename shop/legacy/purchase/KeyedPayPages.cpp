/*
 * Builds the addresses of two pay pages that send the player back to the game by a deep link. Both
 * pages describe themselves as a KeyedPage and share BeginKeyedPurchase, which makes a new key,
 * stores it and puts it into the return links. Asking for an address therefore changes stored data
 * and is not a mere lookup.
 */
#include "shop/legacy/purchase/KeyedPayPages.h"

#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "engine/scene/Scene.h"
#include "foundation/startup/links/DeepLinkManager.h"
#include "server/request/RequestContent.h"
#include "shop/payment/PayPages.h"
#include "shop/payment/fallback/FallbackMarketService.h"
#include "shop/payment/library/PayPageVisits.h"
#include "shop/payment/library/PaymentConfigs.h"

namespace dezaz::shop::legacy {
namespace {

struct KeyedPage {
    std::string address;
    foundation::DeepLinkType linkType;
    // A reference to the data field itself, so the new key lands in the store and not in a copy.
    // Each page has its own field, so the two do not overwrite each other's key.
    data::StringDataField& storedKey;
    std::string packageName;
    std::string market;
};

// The new key takes the place of an earlier purchase's.
std::string BeginKeyedPurchase(const KeyedPage& page, int packageId) {
    const int playerId = payment::PayingPlayerId();
    // Has to come before the links are made, since they read the key back from this field.
    page.storedKey.SetValue(payment::MakePaymentToken(20));
    // Both links carry the same key and differ in the status: OK for a payment, NOK for a failure.
    const auto returnLink = [&page](const char* status) {
        return Scene::Find<foundation::DeepLinkManager>()->GenerateDeepLinkUrl(
            page.linkType, {{"purchase", status}, {"id", page.storedKey.value}});
    };
    return Format("{}/pay?deepLink={}&errorDeepLink={}", page.address, returnLink("OK"), returnLink("NOK")) +
           server::Link("&userId={}&packageName={}&packageId={}&market={}", playerId, page.packageName, packageId,
                        page.market);
}

}  // namespace

Task<Result<std::string>> ZarinPalPayPage::AddressFor(payment::PurchaseModel model, std::string) {
    // The unnamed second argument is not used, because the key in the links is made here.
    co_return BeginKeyedPurchase(
        {payment::GatewayAt(payment::WebPaymentConfig().singlePageBaseUrl) + "/api/v2/zarinpal",
         foundation::DeepLinkType::ZarinpalShop, data::Field<data::ZarinPalSecretKey>(),
         data::ApplicationMetaDataContainer::GetPackageName(), "DVK_ZARINPAL"},
        model.PackageId);
}

Task<Result<std::string>> FallbackMarketPayPage::AddressFor(payment::PurchaseModel model, std::string) {
    // Address and market name come from the fallback service's configuration, read anew for every
    // purchase.
    const auto& market =
        foundation::ServiceLocator::Find<FallbackMarketService>().fallbackMarketApplicationMetaDataConfig;
    co_return BeginKeyedPurchase(
        {market.MarketBaseUrl, foundation::DeepLinkType::FallbackMarket, data::Field<data::FallbackMarketSecretKey>(),
         data::Field<data::GamePackageName>().value, market.MarketVerificationCodeName},
        model.PackageId);
}

}  // namespace dezaz::shop::legacy
