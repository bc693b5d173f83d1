#pragma once

#include "shop/payment/library/PaymentConfigs.h"
#include "shop/payment/library/PaymentMethod.h"

// These ask the stores' own services whether a receipt is real.
namespace dezaz::shop::payment {

class CafeBazaarVerifier final : public IVerifier {
public:
    explicit CafeBazaarVerifier(PaymentConfig config) : config_(std::move(config)) {}
    Task<bool> Verify(StorePurchase purchase) override;

private:
    PaymentConfig config_;
};

class MyketVerifier final : public IVerifier {
public:
    explicit MyketVerifier(PaymentConfig config) : config_(std::move(config)) {}
    Task<bool> Verify(StorePurchase purchase) override;

private:
    PaymentConfig config_;
};

}  // namespace dezaz::shop::payment
