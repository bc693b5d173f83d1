#pragma once

#include <string>

// The assets below "PaymentConfigs".
namespace dezaz::shop::payment {

// Of a store.
struct PaymentConfig {
    std::string initKey;
    // The store's own verification service, and the token that it may ask for.
    std::string verificationBaseUrl;
    std::string storeToken;
};

// An empty address stands for the gateway of the backend itself.
std::string GatewayAt(const std::string& baseUrl);

struct ZarinPalPaymentConfig {
    // Where a pay page sends the player back to.
    std::string ReturnLink() const { return "dravok://" + hostName; }
    std::string GatewayAddress() const { return GatewayAt(baseUrl); }

    std::string hostName;
    std::string baseUrl;
    // The single-page shop has a gateway of its own.
    std::string singlePageBaseUrl;
    std::string paymentSubPath = "zarinpal/pay";
    std::string consumeSubPath = "zarinpal/consume";
    std::string description;
    std::string downloadLink;
    std::string market;
    std::string icon;
    std::string skuPrefix;
};

struct HealthBasedSwitchBehaviorConfig {
    int health = 0;
};

const PaymentConfig& StoreConfig(std::string_view path);
// The fallback market writes its address into it.
ZarinPalPaymentConfig& WebPaymentConfig();
const HealthBasedSwitchBehaviorConfig& SwitchConfig();

}  // namespace dezaz::shop::payment
