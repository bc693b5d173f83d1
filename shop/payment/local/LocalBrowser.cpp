/*
 * Walks through a payment page without a browser. It fetches the page's facts as JSON, shows them
 * in a payment sheet, follows the address that belongs to the player's choice and takes the return
 * link out of the reply. The focus signal and then the link are sent out at the end, and a global
 * flag marks the visit as open until then.
 */
#include "shop/payment/local/LocalBrowser.h"

#include "engine/device/Device.h"
#include "engine/json/JsonNode.h"
#include "engine/loop/Application.h"
#include "engine/net/http/HttpClient.h"
#include "shop/payment/local/Popup_StandInPayment.h"

namespace dezaz::shop::payment {
namespace {

struct LocalBrowserState {
    bool isOpen = false;
};

// The gateway answers with a page's facts when asked for JSON. Null after a failure.
Task<JsonNode> ReadGatewayPage(const std::string& address) {
    HttpCall call{.url = address, .timeLimitSeconds = 15};
    call.headers.Set("Accept", "application/json");
    const Promise<JsonNode> page;
    HttpClient::Send(call, [page](const HttpReply& reply) {
        page.Resolve(reply.Succeeded() ? JsonNode::Parse(reply.body).ValueOr({}) : JsonNode());
    });
    return page.GetTask();
}

// Empty when the visit ends without one.
Task<std::string> BrowseToReturnLink(std::string address) {
    const JsonNode page = co_await ReadGatewayPage(address);
    if (page.IsNull()) co_return "";
    const auto choice =
        co_await Popup_StandInPayment::Ask("درگاه پرداخت آزمایشی", page["title"].AsString(), page["price"].AsString());
    // The page offers only two addresses, so a Fail choice follows the cancel one and ends at the
    // unpaid link too.
    const char* button = choice == Popup_StandInPayment::Choice::Pay ? "pay" : "cancel";
    const JsonNode redirect = co_await ReadGatewayPage(page[button].AsString());
    const std::string& location = redirect["location"].AsString();
    const size_t linkStart = location.find("dravok://");
    co_return linkStart == location.npos ? "" : location.substr(linkStart);
}

}  // namespace

bool IsLocalPayPage(const Url& page) {
    return page.IsLoopback() && page.path.starts_with("/gateway/");
}

Task<> ShowLocalPayPage(std::string address) {
    Global<LocalBrowserState>().isOpen = true;
    const std::string link = co_await BrowseToReturnLink(address);
    // Cleared before the signals, so that a listener asking IsLocalPayPageOpen is told no. The
    // focus returns even when there is no link.
    Global<LocalBrowserState>().isOpen = false;
    Global<Application>().focusChanged.Emit(true);
    if (!link.empty()) Device::Links().activated.Emit(link);
}

bool IsLocalPayPageOpen() {
    return Global<LocalBrowserState>().isOpen;
}

}  // namespace dezaz::shop::payment
