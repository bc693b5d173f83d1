#pragma once

#include "engine/json/JsonNode.h"
#include "shop/payment/library/PaymentMethod.h"

namespace dezaz::shop::legacy {

// The provider's client. A success carries its record, with "transaction_id" and "order_id"; a failure its message.
class HillaPaySdk : public Object {
public:
    struct Order {
        std::int64_t rials = 0;
        std::int64_t orderId = 0;
        std::string userId;
        std::string sku;
    };

    virtual Task<Result<JsonNode>> Pay(Order order) = 0;
    virtual Task<Result<JsonNode>> Verify(std::string userId, JsonNode payment) = 0;
};

// No market is served by it at present.
class HillaPayConnector final : public payment::PaymentConnector {
public:
    explicit HillaPayConnector(std::shared_ptr<HillaPaySdk> sdk) : sdk_(std::move(sdk)) {}

    Task<payment::PaymentAttempt> Purchase(payment::PurchaseModel model) override;
    Task<bool> Consume(payment::StorePurchase) override;

private:
    std::shared_ptr<HillaPaySdk> sdk_;
    JsonNode lastPayment_;
};

}  // namespace dezaz::shop::legacy
