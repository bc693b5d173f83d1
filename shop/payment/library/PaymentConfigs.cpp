/*
 * Gives access to the payment settings that ship as assets, and works out gateway addresses. The
 * accessors go through PaymentAsset, which insists that the asset exists.
 */
#include "shop/payment/library/PaymentConfigs.h"

#include "engine/reflect/Reflect.h"
#include "engine/templates/Resources.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/request/ServerConnection.h"

namespace dezaz::shop::payment {

REFLECT(PaymentConfig, initKey, verificationBaseUrl, storeToken)
REFLECT(ZarinPalPaymentConfig, Required(hostName), baseUrl, singlePageBaseUrl, paymentSubPath, consumeSubPath,
        description, downloadLink, market, icon, skuPrefix)
REFLECT(HealthBasedSwitchBehaviorConfig, Required(health))

namespace {

template <class Config>
Config& PaymentAsset(std::string_view path) {
    const auto config = Resources::Load<Config>(path);
    Expect(config, "The build lacks {}", path);
    // Callers get the loaded asset itself and not a copy, so Resources has to keep it alive after
    // the local pointer is gone.
    return *config;
}

}  // namespace

std::string GatewayAt(const std::string& baseUrl) {
    // A configured address is used as it stands; "/gateway" is added only to the backend's own.
    if (!baseUrl.empty()) return baseUrl;
    return foundation::ServiceLocator::Find<server::ServerConnection>().GetBaseUrl() + "/gateway";
}

const PaymentConfig& StoreConfig(std::string_view path) {
    return PaymentAsset<PaymentConfig>(path);
}

ZarinPalPaymentConfig& WebPaymentConfig() {
    // Writable, because FallbackMarketService replaces baseUrl and market in it, and later readers
    // are meant to see that.
    return PaymentAsset<ZarinPalPaymentConfig>("PaymentConfigs/ZarinPal/ZarinPalPaymentConfig");
}

const HealthBasedSwitchBehaviorConfig& SwitchConfig() {
    return PaymentAsset<HealthBasedSwitchBehaviorConfig>("PaymentConfigs/HealthBasedSwitchBehaviorConfig");
}

}  // namespace dezaz::shop::payment
