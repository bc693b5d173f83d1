#pragma once

#include <map>

#include "shop/payment/library/PaymentMethod.h"

namespace dezaz::shop::payment {

enum class PurchaseError { DontSupportPurchasing, PurchaseFailed, VerificationFailed, ConsumeFailed };

// Consuming comes last: by then they are.
inline bool WereGoodsGranted(std::optional<PurchaseError> error) {
    return !error || error == PurchaseError::ConsumeFailed;
}

// Runs purchases through the active payment method: pay, verify, consume. After a failure the next method may take
// over.
class PaymentController final : public Object {
public:
    // It is used once its connector has initialised, and never if that fails.
    Task<> AddMethod(PaymentMethod method);
    bool IsInitialized() const { return !methods_.empty(); }

    // Nothing for a success. A purchase that is started during another fails at once.
    Task<std::optional<PurchaseError>> Purchase(PurchaseModel model);

    Task<> Query(std::vector<std::string> productIds);
    // What the active method has answered to a query; null when it has not.
    const ProductInfo* GetProductInfo(const std::string& productId) const;

private:
    struct ReadyMethod : PaymentMethod {
        std::map<std::string, ProductInfo> products;
    };

    Task<std::optional<PaymentProcessError>> RunPurchase(PaymentMethod method, PurchaseModel model);
    Task<> QueryThrough(std::shared_ptr<ReadyMethod> method, std::vector<std::string> productIds);
    void CheckPaymentSwitch(PaymentProcessError error);

    std::vector<std::shared_ptr<ReadyMethod>> methods_;
    size_t activeIndex_ = 0;
    bool isPurchasing_ = false;
};

}  // namespace dezaz::shop::payment
