/*
 * Plays a store's billing by posting to the /store/ routes of the main server. A purchase queries
 * the product, lets the player choose on a sheet, and only then orders a receipt.
 */
#include "shop/payment/local/LocalStore.h"

#include "engine/base/Strings.h"
#include "server/request/GeneralRequest.h"
#include "server/request/Send.h"
#include "shop/payment/local/Popup_StandInPayment.h"

namespace dezaz::shop::payment {
namespace {

struct LocalStoreRequest final : server::GeneralPurposeMainServerRequest<server::GeneralResponse> {
    LocalStoreRequest(std::string_view operation, JsonNode body)
        : GeneralPurposeMainServerRequest(Post(Format("/store/{}/", operation), std::move(body))) {}
};

// Shared by every failure here except the player's own cancellation.
const Failure storeFailure{"The store could not do it (response: 6)"};

}  // namespace

Task<Result<StorePurchase>> LocalStore::Purchase(std::string sku, std::string developerPayload) {
    using Choice = Popup_StandInPayment::Choice;
    // Gives the sheet its title and price, and stops a sku that the store does not list before the
    // player is asked.
    const auto products = co_await Query({sku});
    if (!products || products->empty()) co_return storeFailure;
    const Choice choice =
        co_await Popup_StandInPayment::Ask("فروشگاه آزمایشی", products->front().title, products->front().price);
    // The text differs from storeFailure because callers tell a called-off purchase from a failed
    // one by the code inside it, see StoreTraits::cancellationCodes.
    if (choice == Choice::Cancel) co_return Failure{"User canceled (response: -1005)"};
    if (choice == Choice::Fail) co_return storeFailure;

    const JsonNode order{{"sku", sku}, {"payload", developerPayload}};
    const auto receipt = co_await server::Send<LocalStoreRequest>("purchase", order);
    if (!receipt) co_return storeFailure;
    // The payload is the receipt's, not the argument: for a product still unconsumed the backend
    // returns the earlier receipt with the payload it was made with.
    co_return StorePurchase{sku, receipt->response["token"].AsString(), receipt->response["payload"].AsString()};
}

// Names only the sku; the backend looks up the player's unconsumed receipt for it.
Task<Result<>> LocalStore::Consume(std::string sku) {
    const JsonNode order{{"sku", sku}};
    if (!co_await server::Send<LocalStoreRequest>("consume", order)) co_return storeFailure;
    co_return {};
}

Task<Result<std::vector<SkuDetails>>> LocalStore::Query(std::vector<std::string> skus) {
    const JsonNode question{{"skus", JsonNode::Array({skus.begin(), skus.end()})}};
    const auto reply = co_await server::Send<LocalStoreRequest>("products", question);
    if (!reply) co_return storeFailure;
    std::vector<SkuDetails> products;
    for (const JsonNode& product : reply->response.Items()) {
        // The server counts in rials and the store shows its own unit: with rialsPerUnit at 10,
        // 250000 rials become 25000. The division is whole, so a remainder is dropped.
        const std::string price = PersianNumber(product["rials"].AsLong() / traits_.rialsPerUnit);
        products.push_back({.productId = product["sku"].AsString(),
                            .title = product["title"].AsString(),
                            .price = Format("{} {}", price, traits_.currencyWord)});
    }
    co_return products;
}

}  // namespace dezaz::shop::payment
