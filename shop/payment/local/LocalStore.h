#pragma once

#include "shop/payment/library/StoreConnector.h"

namespace dezaz::shop::payment {

// A store that takes no money. The stand-in backend keeps its receipts, so they outlast the client.
class LocalStore final : public StoreBilling {
public:
    explicit LocalStore(const StoreTraits& traits) : traits_(traits) {}

    Task<Result<>> Initialize(std::string) override { co_return {}; }
    Task<Result<StorePurchase>> Purchase(std::string sku, std::string developerPayload) override;
    Task<Result<>> Consume(std::string sku) override;
    Task<Result<std::vector<SkuDetails>>> Query(std::vector<std::string> skus) override;

private:
    const StoreTraits& traits_;
};

}  // namespace dezaz::shop::payment
