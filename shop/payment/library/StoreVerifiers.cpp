/*
 * Asks each store's web service about one purchase and turns the reply into a yes or no. The first
 * verifier goes by the HTTP status alone, the second by a field in the JSON body.
 */
#include "shop/payment/library/StoreVerifiers.h"

#include "data/store/ApplicationMetaDataContainer.h"
#include "engine/async/Promise.h"
#include "engine/net/http/HttpClient.h"
#include "server/request/RequestContent.h"
#include "server/support/HttpRequestHandler.h"

namespace dezaz::shop::payment {

// Not through HttpRequestHandler, which logs the path, and this one holds the token.
Task<bool> CafeBazaarVerifier::Verify(StorePurchase purchase) {
    const std::string path = server::Link("{}/token/{}", purchase.ProductId, purchase.PurchaseToken);
    // The callback takes its own copy of the promise, so it can still settle the returned task
    // after this method has ended.
    const Promise<bool> isReal;
    // Any 2xx status passes: 204 / 100 is 2, while 404 / 100 is 4.
    HttpClient::Send({.url = config_.verificationBaseUrl + path, .timeLimitSeconds = 15},
                     [isReal](const HttpReply& reply) { isReal.Resolve(reply.status / 100 == 2); });
    return isReal.GetTask();
}

Task<bool> MyketVerifier::Verify(StorePurchase purchase) {
    server::HttpRequest request("", "POST",
                                JsonNode{{"market_name", "MYKET"},
                                         {"package_name", data::ApplicationMetaDataContainer::GetPackageName()},
                                         {"transaction_id", purchase.PurchaseToken},
                                         {"sku", purchase.ProductId}});
    request.Headers.Set("Authorization", "Token " + config_.storeToken);
    const auto reply =
        co_await server::HttpRequestHandler(config_.verificationBaseUrl).SendRequestAsync<JsonNode>(request);
    const JsonNode body = reply.ParsedBody.value_or(JsonNode());
    // The object check comes first, so that a reply without a parsed body is not read as state 0.
    // A state of 0 passes, 1 does not.
    co_return body.IsObject() && body["consumption_state"].AsInt() <= 0;
}

}  // namespace dezaz::shop::payment
