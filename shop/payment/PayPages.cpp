/*
 * Makes the addresses of the two web pay pages. One is put together here from the package, the
 * player and a token; the other is asked of the backend. Both need a signed-in player and both
 * send the browser back over the backend.
 */
#include "shop/payment/PayPages.h"

#include "data/store/DataFields.h"
#include "data/store/OwnPlayerId.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/request/GeneralRequest.h"
#include "server/request/Send.h"
#include "server/request/ServerConnection.h"
#include "shop/payment/ShopPackageModel.h"
#include "shop/payment/library/PaymentConfigs.h"

namespace dezaz::shop::payment {
namespace {

// A browser follows no redirect from the gateway straight into an application.
std::string ReturnLinkOverBackend() {
    const auto& connection = foundation::ServiceLocator::Find<server::ServerConnection>();
    // The application's own link stands whole behind the question mark.
    return connection.GetBaseUrl() + "/api/dl/?" + WebPaymentConfig().ReturnLink();
}

struct ZarinpalSandBoxPurchaseRequest final : server::GeneralPurposeMainServerRequest<server::GeneralResponse> {
    ZarinpalSandBoxPurchaseRequest(int packageId, int playerId, const std::string& returnLink)
        : GeneralPurposeMainServerRequest(
              Post("/api/zarinpal/sandbox/pay/", {{"package_id", packageId},
                                                  {"player_id", playerId},
                                                  {"deep_link", returnLink},
                                                  {"error_deep_link", returnLink + "?hasError=true"}})) {}
};

bool PaysForAGift(const PurchaseModel& model) {
    // A payload that names no type counts as an ordinary purchase, so its link names no receiver.
    return IsGift(FromDeveloperPayload(model.DeveloperPayload).value_or(ShopPackageType::Currency));
}

}  // namespace

int PayingPlayerId() {
    const int id = data::OwnPlayerId();
    // Zero and negative ids stop the purchase before a link is made that credits nobody. This
    // throws and gives no Failure, so it passes through the awaiting code.
    Expect(id > 0, "Nobody is signed in who could be credited");
    return id;
}

Task<Result<std::string>> PackagePayPage::AddressFor(PurchaseModel model, std::string token) {
    std::string address = AddressStart(ReturnLinkOverBackend(), "packageId", model.PackageId) +
                          server::Link("&userId={}&env=prod&token={}", PayingPlayerId(), token);
    // The receiver comes from the stored field, not from the model, so the field must still hold
    // the chosen player when the address is made.
    if (PaysForAGift(model)) address += server::Link("&gifted_to={}", data::Field<data::GiftedPlayerVelkorId>().value);
    co_return address;
}

Task<Result<std::string>> SandBoxPayPage::AddressFor(PurchaseModel model, std::string) {
    const auto reply = co_await server::Send<ZarinpalSandBoxPurchaseRequest>(model.PackageId, PayingPlayerId(),
                                                                             ReturnLinkOverBackend());
    // A failed request and a reply without a link both end up as the empty text, and so in the one
    // Failure below. The token is not used here.
    const std::string link = reply ? reply->response["pay_link"].AsString() : "";
    if (link.empty()) co_return Failure{"the backend gave no pay link"};
    co_return link;
}

}  // namespace dezaz::shop::payment
