#pragma once

#include "shop/payment/library/PaymentMethod.h"

namespace dezaz::shop::payment {

// Verifies at the game's backend, on the path of the package type that the purchase's payload names.
class DefaultPackagePurchaseVerifier final : public IVerifier {
public:
    Task<bool> Verify(StorePurchase purchase) override;
};

}  // namespace dezaz::shop::payment
