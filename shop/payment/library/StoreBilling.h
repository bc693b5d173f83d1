#pragma once

#include "shop/payment/library/PaymentMethod.h"

namespace dezaz::shop::payment {

struct SkuDetails {
    std::string productId;
    std::string title;
    std::string description;
    // As the store would show it: "۱۲,۰۰۰ ریال".
    std::string price;
};

// The billing service of a store. It answers every call; a failure carries the store's own error text.
class StoreBilling : public Object {
public:
    virtual Task<Result<>> Initialize(std::string publicKey) = 0;
    // A product that is bought and not yet consumed gives its earlier receipt.
    virtual Task<Result<StorePurchase>> Purchase(std::string sku, std::string developerPayload) = 0;
    virtual Task<Result<>> Consume(std::string sku) = 0;
    virtual Task<Result<std::vector<SkuDetails>>> Query(std::vector<std::string> skus) = 0;
};

}  // namespace dezaz::shop::payment
