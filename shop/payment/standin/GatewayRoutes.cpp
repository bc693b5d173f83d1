// The local pay page. It serves a browser, and as JSON the client's own sheet.
#include "data/store/MarketType.h"
#include "engine/base/Strings.h"
#include "engine/crypto/SecureRandom.h"
#include "foundation/startup/standin/Configuration.h"
#include "server/request/RequestContent.h"
#include "shop/payment/standin/PaidOrders.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin::market {
namespace {

std::string GatewayAddress(const World& world) {
    return world.EndpointOf("backend").Address("http") + "/gateway";
}

// Compares the whole header: a browser's list of several types does not match and gets HTML.
bool WantsJson(const Request& request) {
    return request.headers.Get("Accept") == "application/json";
}

// Looks the package up again by its id, and refuses with 404 if there is none. A receiver of 0
// means that the buyer pays for himself.
Order OrderOfBill(const JsonNode& bill) {
    const Package* package = FindPackage(bill["package"].AsInt());
    Require(package != nullptr, 404);
    return {*package, bill["buyer"].AsInt(), bill["receiver"].AsInt()};
}

// The gateway leads back into the game and nowhere else.
std::string CheckedReturnLink(const World& world, std::string link) {
    if (link.starts_with('$')) link.erase(0, 1);
    const std::string overBackend = world.EndpointOf("backend").Address("http") + "/api/dl/?";
    Require(link.starts_with("dravok://") || link.starts_with(overBackend), 400, "foreign_link");
    return link;
}

Reply ShowPayPage(World& world, const Request& request) {
    const int buyerId = request.NumberQuery("userId");
    // Called only for its check: an unknown buyer gets no bill.
    Found(world.players.Find(buyerId));
    const std::string receiver = request.Query("gifted_to");
    const JsonNode bill{{"package", request.NumberQuery("packageId")},
                        {"buyer", buyerId},
                        {"receiver", receiver.empty() ? 0 : ReceiverOf(world, buyerId, receiver)},
                        {"paidLink", CheckedReturnLink(world, request.Query("deepLink"))},
                        {"unpaidLink", CheckedReturnLink(world, request.Query("errorDeepLink"))}};
    // Also the check that the package exists, made before the bill is stored.
    const Package& package = OrderOfBill(bill).package;
    // With the link's own token, a page that is opened twice is still paid once.
    const std::string token = request.Query("token").empty() ? NewUuid() : request.Query("token");
    Child(world.State("gateway"), token, bill);

    const std::string price = PersianNumber(package.price) + " تومان";
    // Left open at the end, so that adding "pay" or "cancel" gives the address of each button.
    const std::string finish = GatewayAddress(world) + server::Link("/finish?token={}&choice=", token);
    if (WantsJson(request)) {
        return JsonNode{
            {"title", TitleOf(package)}, {"price", price}, {"pay", finish + "pay"}, {"cancel", finish + "cancel"}};
    }
    return {200,
            Format("<!doctype html><meta charset=utf-8><body dir=rtl><h1>{0}</h1><p>{1} (پرداخت آزمایشی)</p>"
                   "<a href=\"{2}pay\">پرداخت</a> <a href=\"{2}cancel\">انصراف</a>",
                   TitleOf(package), price, finish),
            "text/html"};
}

// Turns a refusal into false, so that the player is led to the unpaid link instead of an error.
// The page itself does not ask RequirePayable, so a package that cannot be bought is shown and
// turned down only here. Delivery stands outside the try: a refusal from there is passed on.
bool TakePayment(World& world, const Order& order) {
    try {
        RequirePayable(world, order);
    } catch (const Refused&) {
        return false;
    }
    DeliverPaid(world, order);
    return true;
}

Reply FinishPayPage(World& world, const Request& request) {
    JsonNode& bill = Found(world.State("gateway").Find(request.Query("token")));
    // The first choice settles the bill. After "pay" has succeeded, opening the cancel address
    // with the same token skips this block and leads to the paid link again, with no second
    // delivery.
    if (!bill.Contains("isPaid")) {
        // The choice is tested first, so a cancelled page never reaches TakePayment.
        bill.Set("isPaid", request.Query("choice") == "pay" && TakePayment(world, OrderOfBill(bill)));
    }
    const std::string link = bill[bill["isPaid"].AsBool() ? "paidLink" : "unpaidLink"].AsString();
    // The client's sheet reads "location" from the JSON; a browser is redirected there.
    return WantsJson(request) ? Reply(JsonNode{{"location", link}}) : Reply::Redirect(link);
}

Reply MakeSandBoxLink(World& world, const Request& request) {
    // The buyer is the player who asks, not one named in the body. The query carries no token, so
    // ShowPayPage makes a new one, and a bill of its own, each time the link is opened.
    const std::string query = server::Link(
        "?packageId={}&userId={}&deepLink={}&errorDeepLink={}", request.body["package_id"].AsInt(), request.playerId,
        request.body["deep_link"].AsString(), request.body["error_deep_link"].AsString());
    return JsonNode{{"pay_link", GatewayAddress(world) + "/pay" + query}};
}

// Points the fallback market at this gateway. The market type travels as the number of its enum
// value.
const ConfigurationEntry fallbackMarketEntry("fallback_market_config", [](World& world) -> JsonNode {
    return {{"market_base_url", GatewayAddress(world)},
            {"market_type", static_cast<int>(data::MarketType::Fallback)},
            {"market_verification_codename", "fallback"}};
});

const ConfigurationEntry fallbackFlagsEntry("fallback_market_override", [](World&) -> JsonNode {
    JsonNode markets;
    // Goes through the enum, so that a new market gets its entry, with both flags off, without a
    // change here.
    for (const data::MarketType market : EnumValues<data::MarketType>()) {
        markets.Set(EnumName(market), {{"is_active_on_error", false}, {"force_change_market", false}});
    }
    return {{"force_all_markets", false}, {"markets", markets}};
});

// The open routes take the buyer or the token from the query. Only the sandbox link relies on
// request.playerId and therefore needs a player. Both pay paths show the same page.
const Routes gatewayRoutes{
    {"GET /gateway/pay", Access::Open, ShowPayPage},
    {"GET /gateway/api/v2/zarinpal/pay", Access::Open, ShowPayPage},
    {"GET /gateway/finish", Access::Open, FinishPayPage},
    {"POST /api/zarinpal/sandbox/pay/", Access::Player, MakeSandBoxLink},
};

}  // namespace
}  // namespace dezaz::standin::market
