/*
 * Chooses how a purchase with money is paid in the present market and carries it out.
 * MarketInForce names the market, GetPurchaseHandler turns it into a payment method, and
 * GetHandlerWithFallback tries once more with the fallback market if there is none. Purchase then
 * runs the method in a controller of its own, while isPurchasing_ keeps a second purchase out.
 * Results of pay pages also arrive as events, which OnEvent passes on to PayPageVisits.
 */
#include "shop/legacy/purchase/ShopPurchaseFlowHandler.h"

#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "shop/legacy/purchase/KeyedPayPages.h"
#include "shop/legacy/purchase/SinglePageVerifier.h"
#include "shop/payment/WebPaymentEvents.h"
#include "shop/payment/fallback/FallbackMarketService.h"
#include "shop/payment/library/PayPageVisits.h"
#include "shop/payment/library/PaymentController.h"
#include "shop/payment/local/LocalStore.h"

namespace dezaz::shop::legacy {
namespace {

using data::MarketType;
using foundation::ServiceLocator;

MarketType MarketInForce() {
    auto& fallback = ServiceLocator::Find<FallbackMarketService>();
    // The override goes before the build's own market and has to be applied before its market type
    // is returned.
    if (fallback.ShouldApplyOverride()) {
        fallback.OverrideFallbackMarket();
        return fallback.fallbackMarketApplicationMetaDataConfig.MarketType;
    }
    const MarketType own = ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetMarketType();
    // For these two markets the stored value from the server decides; a Bazaar build, for example,
    // stays with Bazaar.
    const bool serverChooses = own == MarketType::Website || own == MarketType::Hillapay;
    return serverChooses ? static_cast<MarketType>(data::Field<data::GooglePlayMarketType>().value) : own;
}

std::optional<payment::PaymentMethod> GetPurchaseHandler(MarketType market, payment::ShopPackageType type) {
    if (market == MarketType::Website) return payment::WebPaymentMethod(std::make_shared<ZarinPalPayPage>());
    if (market == MarketType::Fallback) return payment::WebPaymentMethod(std::make_shared<FallbackMarketPayPage>());
    // Other markets, Hillapay among them, have no method here, which sends the caller to the
    // fallback.
    if (market != MarketType::Bazaar && market != MarketType::MYKET) return std::nullopt;
    const auto& traits = market == MarketType::Bazaar ? payment::cafeBazaarTraits : payment::myketTraits;
    auto method = payment::StorePaymentMethod(traits, std::make_shared<payment::LocalStore>(traits));
    // Puts this page's verifier in the method's place for one, so that the package type reaches
    // the backend with the proof.
    method.verifier = std::make_shared<SinglePageVerifier>(type);
    return method;
}

std::optional<payment::PaymentMethod> GetHandlerWithFallback(payment::ShopPackageType type) {
    if (auto method = GetPurchaseHandler(MarketInForce(), type)) return method;
    Log::Warning("Unsupported Market Type");
    auto& fallback = ServiceLocator::Find<FallbackMarketService>();
    if (!fallback.IsOverrideActiveOnError()) return std::nullopt;
    fallback.OverrideFallbackMarket();
    // The market is asked for again because the override may have changed it. This second try may
    // also end without a method.
    return GetPurchaseHandler(MarketInForce(), type);
}

}  // namespace

ShopPurchaseFlowHandler::ShopPurchaseFlowHandler() {
    // Without this, OnEvent would not hear the results of the pay pages.
    foundation::Events().Register(this);
}

Task<bool> ShopPurchaseFlowHandler::Purchase(ShopPackage package, payment::ShopPackageType type) {
    const std::optional<payment::PaymentMethod> method = GetHandlerWithFallback(type);
    // The order matters: without a method the flag is not touched, so it cannot stay set.
    // Otherwise exchange sets it and returns the old value, false for the first purchase and true
    // for one that comes during it, which is refused.
    if (!method || std::exchange(isPurchasing_, true)) co_return false;
    const auto controller = std::make_shared<payment::PaymentController>();
    co_await controller->AddMethod(*method);
    const auto error =
        co_await controller->Purchase({.Sku = package.sku, .PackageId = package.id, .PriceInToman = package.price});
    // Cleared after success and failure alike, or no later purchase could begin.
    isPurchasing_ = false;
    co_return payment::WereGoodsGranted(error);
}

void ShopPurchaseFlowHandler::OnEvent(const foundation::GameEvent& event, Object*) {
    // Two events mean paid and two mean failed; anything else is ignored, so unrelated events do
    // not settle a visit.
    const bool hasPaid = event.Is<ZarinPalPurchaseSuccessEvent>() || event.Is<FallbackMarketPurchaseSuccessEvent>();
    if (hasPaid || event.Is<ZarinPalPurchaseFailedEvent>() || event.Is<FallbackMarketPurchaseFailureEvent>()) {
        Global<payment::PayPageVisits>().Settle(hasPaid);
    }
}

}  // namespace dezaz::shop::legacy
