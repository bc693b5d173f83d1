/*
 * Takes a payment through a web page. A purchase makes a fresh token, lets the page object build
 * an address around it, sends the player there and, after a successful visit, reports a purchase
 * under that same token. Consume later hands the token back to the page object, which decides how
 * the purchase is claimed.
 */
#include "shop/payment/library/WebConnector.h"

#include "data/store/ApplicationMetaDataContainer.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "server/request/RequestContent.h"
#include "server/support/HttpRequestHandler.h"
#include "shop/payment/library/PayPageVisits.h"
#include "shop/payment/library/PaymentConfigs.h"

namespace dezaz::shop::payment {

// The result ends in "&uuid=", so the caller must append either a value or the next key.
// GatewayPayPage appends "&env=prod", which leaves the uuid blank. The return link L goes in
// twice: as "L?" for success and as "$L?hasError=true" for failure.
std::string PayPage::AddressStart(const std::string& returnLink, std::string_view productKey, int packageId) {
    const ZarinPalPaymentConfig& config = WebPaymentConfig();
    // The gateway reads the return links unescaped, odd signs and all.
    return Format("{0}{1}?deepLink={2}?&errorDeepLink=${2}?hasError=true", config.GatewayAddress(),
                  config.paymentSubPath, returnLink) +
           server::Link("&description={}&downloadLink={}&{}={}{}&market={}&packageName={}&icon={}&uuid=",
                        config.description, config.downloadLink, productKey, config.skuPrefix, packageId, config.market,
                        data::ApplicationMetaDataContainer::GetPackageName(), config.icon);
}

Task<Result<std::string>> GatewayPayPage::AddressFor(PurchaseModel model, std::string token) {
    co_return AddressStart(WebPaymentConfig().ReturnLink(), "sku", model.PackageId) + "&env=prod&token=" + token;
}

Task<bool> GatewayPayPage::Consume(std::string token) {
    const JsonNode body{{"packageName", data::ApplicationMetaDataContainer::GetPackageName()}, {"token", token}};
    const server::HttpRequest request(WebPaymentConfig().consumeSubPath, "POST", body);
    const auto reply =
        co_await server::HttpRequestHandler(WebPaymentConfig().GatewayAddress()).SendRequestAsync<JsonNode>(request);
    // A reply without a parsed body counts as not consumed, and so does any msg other than exactly
    // "OK".
    co_return reply.ParsedBody && (*reply.ParsedBody)["msg"].AsString() == "OK";
}

Task<Result<>> WebConnector::Initialize() {
    // From now on it hears the return of a payment that an earlier run began.
    Global<PayPageVisits>();
    co_return {};
}

Task<PaymentAttempt> WebConnector::Purchase(PurchaseModel model) {
    const std::string token = MakePaymentToken(10);
    const Result<std::string> address = co_await page_->AddressFor(model, token);
    if (!address) Log::Info("Purchase Failed: {}", address.Message());
    // Without an address no visit begins. A failed address and a failed visit both end in an empty
    // attempt.
    if (!address || !co_await Global<PayPageVisits>().Visit(*address)) co_return {};
    co_return {StorePurchase{ToText(model.PackageId), token, model.DeveloperPayload}};
}

PaymentMethod WebPaymentMethod(std::shared_ptr<PayPage> page) {
    // There is no second try here: any failure hands over to the next method.
    return {.connector = std::make_shared<WebConnector>(std::move(page)),
            .switchBehavior = std::make_shared<AlwaysGoNextSwitchBehavior>(),
            .priority = 2};
}

}  // namespace dezaz::shop::payment
