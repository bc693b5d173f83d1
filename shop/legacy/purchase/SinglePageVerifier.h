#pragma once

#include "shop/payment/ShopPackageModel.h"
#include "shop/payment/library/PaymentMethod.h"

namespace dezaz::shop::legacy {

// Verifies at the game's backend, and tells the analytics of first purchases.
class SinglePageVerifier final : public payment::IVerifier {
public:
    explicit SinglePageVerifier(payment::ShopPackageType type) : type_(type) {}

    Task<bool> Verify(payment::StorePurchase purchase) override;

private:
    payment::ShopPackageType type_;
};

}  // namespace dezaz::shop::legacy
