/*
 * Carries a payment through the provider's client in two steps. Purchase pays and keeps the
 * returned model in lastPayment_; Consume then sends that model back to be verified. Just one
 * payment is remembered, so Consume has to follow its own Purchase before another one succeeds.
 */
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
    // The remainder lies between 0 and INT64_MAX - 1, so the cast cannot yield a negative id.
    return static_cast<std::int64_t>(draw % INT64_MAX);
}

// The model itself holds the transaction's id, and stays out of the log.
bool HasSucceeded(std::string_view step, const HillaPaySdk::Answer& answer) {
    // The model alone decides; the error type is read just for a failure, as it has a value after
    // a success too.
    const bool isSuccess = answer.model.IsObject();
    Log::Info("HillapayInterface: {} result: {}", step, isSuccess ? "success" : "failure");
    if (!isSuccess) {
        Log::Info("HillapayInterface: failed sdk: errorType: {0} errorMessage {1}", EnumName(answer.errorType),
                  Log::OneLine(answer.errorMessage));
    }
    return isSuccess;
}

}  // namespace

HillaPayConnector::HillaPayConnector(std::shared_ptr<HillaPaySdk> sdk) : sdk_(std::move(sdk)) {
    sdk_->DirectDebitResult.Connect(
        this, [](bool isSuccess) { Log::Info("{} directdebit", isSuccess ? "success" : "failed"); });
}

Task<payment::PaymentAttempt> HillaPayConnector::Purchase(payment::PurchaseModel model) {
    using enum payment::PaymentProcessError;
    // Without a network the client is not called, and the attempt returned is an empty one.
    if (!Device::Network().IsReachable()) co_return {};
    Log::Info("HillapayInterface: purchase");
    // The client wants rials, ten to a toman: 5000 toman go out as 50000. The 64-bit factor comes
    // first so that the product cannot overflow an int.
    const HillaPaySdk::Answer paid = co_await sdk_->Pay(
        {std::int64_t{10} * model.PriceInToman, CreateOrderId(), data::Field<data::UUID>().value, model.Sku});
    if (!HasSucceeded("payment", paid))
        co_return {.error = paid.errorType == HillaPayErrorType::CanceledByUser ? UserCancelled : PurchaseFailed};
    // Kept whole, because Verify needs the model and not just the two ids taken from it below.
    lastPayment_ = paid.model;
    co_return {payment::StorePurchase{.ProductId = model.Sku,
                                      .PurchaseToken = server::GetString(paid.model, "transaction_id"),
                                      .OrderId = ToText(server::GetLong(paid.model, "order_id"))}};
}

// The argument is ignored: what gets verified is the payment stored by the last successful
// Purchase.
Task<bool> HillaPayConnector::Consume(payment::StorePurchase) {
    if (!Device::Network().IsReachable()) co_return false;
    const HillaPaySdk::Answer verified = co_await sdk_->Verify(data::Field<data::UUID>().value, lastPayment_);
    co_return HasSucceeded("verify", verified);
}

}  // namespace dezaz::shop::legacy
