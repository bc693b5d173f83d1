#pragma once

#include "shop/payment/library/PaymentMethod.h"

namespace dezaz::shop::payment {

// What the web methods differ in.
class PayPage : public Object {
public:
    virtual Task<Result<std::string>> AddressFor(PurchaseModel model, std::string token) = 0;
    virtual Task<bool> Consume(std::string) { co_return true; }

protected:
    // The keys that every page of the gateway takes, in the order that it expects.
    static std::string AddressStart(const std::string& returnLink, std::string_view productKey, int packageId);
};

// The gateway's plain page, which knows no player: the purchase is claimed afterwards by its token.
class GatewayPayPage final : public PayPage {
public:
    Task<Result<std::string>> AddressFor(PurchaseModel model, std::string token) override;
    Task<bool> Consume(std::string token) override;
};

class WebConnector final : public PaymentConnector {
public:
    explicit WebConnector(std::shared_ptr<PayPage> page) : page_(std::move(page)) {}

    Task<Result<>> Initialize() override;
    Task<PaymentAttempt> Purchase(PurchaseModel model) override;
    Task<bool> Consume(StorePurchase purchase) override { return page_->Consume(purchase.PurchaseToken); }

private:
    std::shared_ptr<PayPage> page_;
};

PaymentMethod WebPaymentMethod(std::shared_ptr<PayPage> page);

}  // namespace dezaz::shop::payment
