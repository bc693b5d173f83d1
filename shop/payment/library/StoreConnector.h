#pragma once

#include "shop/payment/library/StoreBilling.h"

namespace dezaz::shop::payment {

struct PaymentConfig;

// All in which the stores differ.
struct StoreTraits {
    // 0 for a text that is no price.
    double PriceInRials(std::string_view text) const;

    std::string_view name;
    std::string_view configPath;
    // An error text with one of these means that the player called the purchase off.
    std::vector<std::string_view> cancellationCodes;
    std::string_view currencyWord;
    int rialsPerUnit = 1;
    std::shared_ptr<IVerifier> (*makeVerifier)(const PaymentConfig& config);
};

extern const StoreTraits cafeBazaarTraits;
extern const StoreTraits myketTraits;

class StoreConnector final : public PaymentConnector {
public:
    StoreConnector(const StoreTraits& traits, std::shared_ptr<StoreBilling> billing)
        : traits_(traits), billing_(std::move(billing)) {}

    Task<Result<>> Initialize() override;
    Task<PaymentAttempt> Purchase(PurchaseModel model) override;
    Task<bool> Consume(StorePurchase purchase) override;
    bool SupportsQuery() const override { return true; }
    Task<QueryResult> Query(std::vector<std::string> productIds) override;

private:
    const StoreTraits& traits_;
    std::shared_ptr<StoreBilling> billing_;
};

// With the store's own verifier.
PaymentMethod StorePaymentMethod(const StoreTraits& traits, std::shared_ptr<StoreBilling> billing);

}  // namespace dezaz::shop::payment
