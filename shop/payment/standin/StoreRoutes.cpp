// The local store's receipts, and the backend's verification of them.
#include "engine/base/Strings.h"
#include "engine/crypto/SecureRandom.h"
#include "shop/payment/standin/PaidOrders.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin::market {
namespace {

// By token: {"sku", "payload", "isGranted", "isConsumed"}.
JsonNode& ReceiptsOf(World& world, int playerId) {
    return StateOfPlayer(world, "store", playerId);
}

// Empty when he holds none.
std::string UnconsumedToken(World& world, int playerId, const JsonNode& sku) {
    // PurchaseInStore makes a new receipt only when this finds none, so a player has at most one
    // unconsumed receipt for each sku.
    for (const auto& [token, receipt] : ReceiptsOf(world, playerId).Members()) {
        if (receipt["sku"] == sku && !receipt["isConsumed"].AsBool()) return token;
    }
    return "";
}

const Package& StoreProduct(const JsonNode& sku) {
    const Package* package = FindPackageBySku(sku.AsString());
    // Stricter than ListStoreProducts, which passes over a sku it does not know.
    Require(package != nullptr, 400, "unknown_sku");
    return *package;
}

Reply ListStoreProducts(World&, const Request& request) {
    JsonNode products = JsonNode::Array();
    for (const JsonNode& sku : request.body["skus"].Items()) {
        const Package* package = FindPackageBySku(sku.AsString());
        // An unknown sku is left out, so the reply can be shorter than the question. Package
        // prices are in toman, ten rials each: 25000 goes out as 250000.
        if (package) products.Add({{"sku", sku}, {"title", TitleOf(*package)}, {"rials", 10 * package->price}});
    }
    return products;
}

Reply PurchaseInStore(World& world, const Request& request) {
    const JsonNode& sku = request.body["sku"];
    // A purchase that was never consumed is handed out again, without new checks: buying the same
    // sku twice in a row returns the same token.
    std::string token = UnconsumedToken(world, request.playerId, sku);
    if (token.empty()) {
        const Package& package = StoreProduct(sku);
        // The store is not told whom a gift is for; the shop has asked about him before.
        const bool isGift = Contains(request.body["payload"].AsString(), "GiftPackageType");
        // Without a receiver the order counts as the buyer's own, so the limit on packs sold once
        // would wrongly hit a gift. Whether it is one can only be told from the payload's text.
        if (!isGift) RequirePayable(world, {package, request.playerId});
        token = NewUuid();
        // The two flags are not written yet; until they are set, their absence reads as false.
        ReceiptsOf(world, request.playerId).Set(token, {{"sku", sku}, {"payload", request.body["payload"]}});
    }
    // Read back from the receipt, so a repeated purchase gets the payload of the first one, not
    // the one just sent.
    return JsonNode{{"token", token}, {"payload", ReceiptsOf(world, request.playerId)[token]["payload"]}};
}

Reply ConsumeInStore(World& world, const Request& request) {
    const std::string token = UnconsumedToken(world, request.playerId, request.body["sku"]);
    // Refused when no unconsumed receipt is found. The client has to verify before it comes here,
    // because VerifyReceipt turns a consumed receipt down.
    Found(ReceiptsOf(world, request.playerId).Find(token)).Set("isConsumed", true);
    return {};
}

// Goes by the first lot of each package, so every one of CurrencyPackages must have at least one.
// Gifts do not count, as TimesPaidFor leaves them out.
bool HasEverPaidFor(World& world, int playerId, std::string_view currency) {
    for (const Package* package : CurrencyPackages()) {
        if (package->goods[0].currency == currency && TimesPaidFor(world, playerId, package->id)) return true;
    }
    return false;
}

Reply VerifyReceipt(World& world, const Request& request, int receiverId) {
    const int buyerId = request.playerId;
    JsonNode* receipt = ReceiptsOf(world, buyerId).Find(request.body["transaction_id"].AsString());
    Require(receipt && (*receipt)["sku"] == request.body["shop_package_sku"], 400, "invalid_purchase");
    // The two refusals tell the client different things: this one that the purchase is finished,
    // the next that the goods were given and only the consumption is still due.
    Require(!(*receipt)["isConsumed"].AsBool(), 400, "you_have_consumed_before");
    Require(!(*receipt)["isGranted"].AsBool(), 400, "you_should_consume");
    const Package& package = StoreProduct((*receipt)["sku"]);
    // Set before the delivery, so that a repeated request with this receipt is refused and
    // delivers nothing more.
    receipt->Set("isGranted", true);

    const auto isFirstOf = [&](std::string_view currency) {
        return !package.goods.empty() && package.goods[0].currency == currency &&
               !HasEverPaidFor(world, buyerId, currency);
    };
    // Has to be worked out before DeliverPaid. For a first coin package the count is 0 here and
    // both first_purchase and coin_first_purchase are true; after delivery the count would be 1
    // and both would be false.
    JsonNode reply{{"first_purchase", TimesPaidFor(world, buyerId, package.id) == 0},
                   {"coin_first_purchase", isFirstOf("coin")},
                   {"gem_first_purchase", isFirstOf("gem")}};
    DeliverPaid(world, {package, buyerId, receiverId});
    // Read after the delivery, so that it includes the new goods. It is the buyer's wallet even
    // when the goods went to a receiver.
    reply.Set("updated_wallet", world.holdings.Wallet(buyerId)["wallet"]);
    return reply;
}

// A receiver of 0 makes it the buyer's own purchase, which is counted.
Reply VerifyOwnPurchase(World& world, const Request& request) {
    return VerifyReceipt(world, request, 0);
}

Reply VerifyGiftPurchase(World& world, const Request& request) {
    // The receiver comes from this request, since the receipt does not name him.
    return VerifyReceipt(world, request, ReceiverOf(world, request.playerId, request.body["velkor_id"].AsString()));
}

// The three paths of each group share one handler: the package comes from the receipt's sku, not
// from the path.
const Routes storeRoutes{
    {"POST /store/products/", Access::Player, ListStoreProducts},
    {"POST /store/purchase/", Access::Player, PurchaseInStore},
    {"POST /store/consume/", Access::Player, ConsumeInStore},
    {"POST /api/player/verify/payment/", Access::Player, VerifyOwnPurchase},
    {"POST /api/player/verify/advanced-offer-payment/", Access::Player, VerifyOwnPurchase},
    {"POST /api/player/verify/starter-pack-payment/", Access::Player, VerifyOwnPurchase},
    {"POST /api/player/gift-purchase/verify/payment/", Access::Player, VerifyGiftPurchase},
    {"POST /api/player/gift-purchase/verify/advanced-offer-payment/", Access::Player, VerifyGiftPurchase},
    {"POST /api/player/gift-purchase/verify/starter-pack-payment/", Access::Player, VerifyGiftPurchase},
};

}  // namespace
}  // namespace dezaz::standin::market
