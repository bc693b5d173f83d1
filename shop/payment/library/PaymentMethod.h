#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "engine/base/Result.h"
#include "shop/payment/library/SwitchBehaviors.h"

namespace dezaz::shop::payment {

// Stores know a product by its SKU, pay pages by the package's id.
struct PurchaseModel {
    std::string Sku;
    int PackageId = 0;
    int PriceInToman = 0;
    std::string DeveloperPayload;
};

// The receipt for what has been paid.
struct StorePurchase {
    std::string ProductId;
    std::string PurchaseToken;
    std::string DeveloperPayload;
    // Only one provider has one.
    std::string OrderId;
};

struct PaymentAttempt {
    // Absent when nothing was paid.
    std::optional<StorePurchase> purchase;
    PaymentProcessError error = PaymentProcessError::PurchaseFailed;
};

struct ProductInfo {
    std::string ProductId;
    double Price = 0;
    std::string IsoCurrencyCode = "IRR";
    std::string IsoCurrencyString = "ریال";
    std::string Title;
    std::string Description;
};
using QueryResult = Result<std::vector<ProductInfo>>;

// A store or a gateway. It is asked for one purchase at a time.
class PaymentConnector : public Object {
public:
    virtual Task<Result<>> Initialize() { co_return {}; }
    virtual Task<PaymentAttempt> Purchase(PurchaseModel model) = 0;
    virtual Task<bool> Consume(StorePurchase purchase) = 0;

    virtual bool SupportsQuery() const { return false; }
    virtual Task<QueryResult> Query(std::vector<std::string>) { co_return Failure{"Payment Dont Support Query"}; }
};

class IVerifier : public Object {
public:
    virtual Task<bool> Verify(StorePurchase purchase) = 0;
};

struct PaymentMethod {
    std::shared_ptr<PaymentConnector> connector;
    // Without one, a purchase is consumed unverified.
    std::shared_ptr<IVerifier> verifier;
    // Without one, the method never hands over.
    std::shared_ptr<ISwitchBehavior> switchBehavior;
    // The smallest is used first.
    unsigned priority = 1;
    // Asked for as soon as the method is ready.
    std::vector<std::string> initialQueryProductIds;
    Callback<const QueryResult&> onQueried;
};

}  // namespace dezaz::shop::payment
