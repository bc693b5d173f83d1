/*
 * Pays with real money through a controller that is given its payment methods once, at
 * construction. The build's market and the fallback settings decide which methods these are: a
 * store with our own verifier, or a web page. A purchase then hands the package to the controller
 * and reduces its answer to success or failure.
 */
#include "shop/payment/RealMoneyPurchaseHandler.h"

#include "data/store/ApplicationMetaDataContainer.h"
#include "shop/payment/DefaultPackagePurchaseVerifier.h"
#include "shop/payment/PayPages.h"
#include "shop/payment/fallback/FallbackMarketService.h"
#include "shop/payment/library/PaymentConfigs.h"
#include "shop/payment/library/PaymentController.h"
#include "shop/payment/library/StoreConnector.h"
#include "shop/payment/local/LocalStore.h"

namespace dezaz::shop::payment {
namespace {

using data::MarketType;

PaymentMethod MethodOfStore(const StoreTraits& traits) {
    // This replaces whatever verifier the method came with, so it must follow the call that makes
    // the method.
    PaymentMethod method = StorePaymentMethod(traits, std::make_shared<LocalStore>(traits));
    // Only our own backend's verification grants the goods.
    method.verifier = std::make_shared<DefaultPackagePurchaseVerifier>();
    return method;
}

PaymentMethod MethodOfMarket(MarketType market) {
    switch (market) {
        case MarketType::Bazaar: return MethodOfStore(cafeBazaarTraits);
        case MarketType::MYKET: return MethodOfStore(myketTraits);
        case MarketType::Website:
        case MarketType::GooglePlay_DEZAZ:
        // These three share one pay page. Web methods keep the verifier they come with, since the
        // backend grants their goods by itself.
        case MarketType::Fallback: return WebPaymentMethod(std::make_shared<PackagePayPage>());
        case MarketType::ZarinpalSandBox: return WebPaymentMethod(std::make_shared<SandBoxPayPage>());
        // A market without a case fails while the handler is being built, not at the first
        // purchase.
        default: Fail("Market {0} not supported", EnumName(market));
    }
}

std::vector<PaymentMethod> MethodsOfThisBuild() {
    const auto& build = foundation::ServiceLocator::Find<data::ApplicationMetaDataContainer>();
    const auto& fallback = foundation::ServiceLocator::Find<FallbackMarketService>();
    // An override puts the fallback in the place of the build's market, while the line below adds
    // it as a further method. A Bazaar build with only the latter has two methods: the Bazaar
    // store, then the web page.
    std::vector methods{MethodOfMarket(fallback.ShouldApplyOverride() ? MarketType::Fallback : build.GetMarketType())};
    if (fallback.IsOverrideActiveOnError()) methods.push_back(MethodOfMarket(MarketType::Fallback));
    for (PaymentMethod& method : methods) {
        // Each method gets an object of its own, so the health of one is not mixed with that of
        // another.
        method.switchBehavior = std::make_shared<HealthBasedSwitchBehavior>(SwitchConfig().health);
    }
    return methods;
}

}  // namespace

RealMoneyPurchaseHandler::RealMoneyPurchaseHandler() : controller_(std::make_shared<PaymentController>()) {
    // Later changes of the configuration do not reach a handler that is already built.
    for (PaymentMethod& method : MethodsOfThisBuild()) controller_->AddMethod(std::move(method));
}

Task<PurchaseResult> RealMoneyPurchaseHandler::PurchaseAsync(ShopPackageModel package) {
    // The payload carries the package type through the payment: the verifier picks its path by it,
    // and the pay page sees from it whether this is a gift. The amount is passed on unconverted,
    // so the cost must be in toman.
    const std::optional<PurchaseError> error =
        co_await controller_->Purchase({.Sku = package.sku,
                                        .PackageId = package.id,
                                        .PriceInToman = package.cost.amount,
                                        .DeveloperPayload = ToDeveloperPayload(package.type)});
    // An error alone does not mean failure, as it may come after the goods were granted. The error
    // itself is not passed on; the message stays empty.
    co_return {WereGoodsGranted(error) ? PurchaseOutcome::Success : PurchaseOutcome::Failed};
}

}  // namespace dezaz::shop::payment
