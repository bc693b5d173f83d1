#include "shop/legacy/purchase/HillaPayConnector.h"

#include <cstring>

#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/crypto/SecureRandom.h"
#include "engine/device/Device.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::shop::legacy {
namespace {

std::int64_t CreateOrderId() {
    std::uint64_t draw = 0;
    std::memcpy(&draw, SecureRandomBytes(sizeof draw).data(), sizeof draw);
    return static_cast<std::int64_t>(draw % INT64_MAX);
}

}  // namespace

Task<payment::PaymentAttempt> HillaPayConnector::Purchase(payment::PurchaseModel model) {
    if (!Device::Network().IsReachable()) co_return {};
    const Result<JsonNode> paid = co_await sdk_->Pay(
        {std::int64_t{10} * model.PriceInToman, CreateOrderId(), data::Field<data::UUID>().value, model.Sku});
    Log::Info("HillapayInterface: payment result: {}", paid ? "success" : "failure");
    if (!paid) {
        Log::Info("HillapayInterface: failed sdk: {}", Log::OneLine(paid.Message()));
        co_return {};
    }
    lastPayment_ = *paid;
    co_return {payment::StorePurchase{.ProductId = model.Sku,
                                      .PurchaseToken = server::GetString(*paid, "transaction_id"),
                                      .OrderId = ToText(server::GetLong(*paid, "order_id"))}};
}

Task<bool> HillaPayConnector::Consume(payment::StorePurchase) {
    if (!Device::Network().IsReachable()) co_return false;
    const Result<JsonNode> verified = co_await sdk_->Verify(data::Field<data::UUID>().value, lastPayment_);
    Log::Info("HillapayInterface: verify result: {}", verified ? "success" : "failure");
    co_return static_cast<bool>(verified);
}

}  // namespace dezaz::shop::legacy
