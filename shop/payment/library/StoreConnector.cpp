/*
 * Lets a store's billing service act as a payment connector. What differs between stores lies in
 * StoreTraits: configuration path, cancellation codes, price format and verifier. StoreConnector
 * passes calls on to the billing service and translates its answers, and StorePaymentMethod joins
 * connector, verifier and switch behaviour into a method for PaymentController.
 */
#include "shop/payment/library/StoreConnector.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "shop/payment/library/PaymentConfigs.h"
#include "shop/payment/library/StoreVerifiers.h"

namespace dezaz::shop::payment {
namespace {

// Gives the verifier classes one common way of being built, so that a traits entry can name the
// one it needs.
template <class Verifier>
std::shared_ptr<IVerifier> MakeStoreVerifier(const PaymentConfig& config) {
    return std::make_shared<Verifier>(config);
}

}  // namespace

const StoreTraits cafeBazaarTraits{"Bazaar",
                                   "PaymentConfigs/CafeBazaar/CafeBazaarPaymentConfig",
                                   {"-1005", "-1002"},
                                   "ریال",
                                   1,
                                   MakeStoreVerifier<CafeBazaarVerifier>};
// Prices come in toman here, and a toman is 10 rials.
const StoreTraits myketTraits{"Myket", "PaymentConfigs/Myket/MyketPaymentConfig", {"-1005"}, "تومان",
                              10,      MakeStoreVerifier<MyketVerifier>};

// Strips the currency word and the separators, turns the digits into ASCII and scales the number.
// With myketTraits, 12,000 toman is read as 12000 and gives 120000; with cafeBazaarTraits, 12,000
// rials stays 12000. Text that is no number gives 0.
double StoreTraits::PriceInRials(std::string_view text) const {
    std::string number = ReplaceAll(text, currencyWord, "");
    for (const char* separator : {",", "٬", " "}) number = ReplaceAll(number, separator, "");
    return ParseDouble(ToAsciiDigits(number)).value_or(0) * rialsPerUnit;
}

Task<Result<>> StoreConnector::Initialize() {
    return billing_->Initialize(StoreConfig(traits_.configPath).initKey);
}

Task<PaymentAttempt> StoreConnector::Purchase(PurchaseModel model) {
    Expect(!model.Sku.empty(), "Package {} has no SKU, so no store sells it", model.PackageId);
    const Result<StorePurchase> bought = co_await billing_->Purchase(model.Sku, model.DeveloperPayload);
    // This may be the receipt of an earlier purchase that was never consumed; it goes on to
    // verification and consumption like a new one, which finishes that purchase.
    if (bought) co_return {*bought};
    Log::Info("On {} Purchase Failed Err= {}", traits_.name, Log::OneLine(bought.Message()));
    // The store reports a cancellation only within its error text, so the codes are searched for
    // anywhere in it.
    const bool wasCancelled = std::ranges::any_of(
        traits_.cancellationCodes, [&bought](std::string_view code) { return Contains(bought.Message(), code); });
    co_return {.error = wasCancelled ? PaymentProcessError::UserCancelled : PaymentProcessError::PurchaseFailed};
}

Task<bool> StoreConnector::Consume(StorePurchase purchase) {
    const Result<> consumed = co_await billing_->Consume(purchase.ProductId);
    if (!consumed) Log::Info("On {} Consume Failed , Err= {}", traits_.name, Log::OneLine(consumed.Message()));
    co_return static_cast<bool>(consumed);
}

Task<QueryResult> StoreConnector::Query(std::vector<std::string> productIds) {
    const Result<std::vector<SkuDetails>> details = co_await billing_->Query(productIds);
    if (!details) co_return details.GetFailure();
    std::vector<ProductInfo> products;
    for (const SkuDetails& each : *details) {
        // The currency fields keep their defaults, which are those of the rial and so fit the
        // converted price.
        products.push_back({.ProductId = each.productId,
                            .Price = traits_.PriceInRials(each.price),
                            .Title = each.title,
                            .Description = each.description});
    }
    co_return products;
}

// Priority, first query and callback keep their defaults; a caller that wants others has to set
// them before AddMethod, which takes its own copy.
PaymentMethod StorePaymentMethod(const StoreTraits& traits, std::shared_ptr<StoreBilling> billing) {
    return {.connector = std::make_shared<StoreConnector>(traits, std::move(billing)),
            .verifier = traits.makeVerifier(StoreConfig(traits.configPath)),
            .switchBehavior = std::make_shared<AlwaysGoNextSwitchBehavior>()};
}

}  // namespace dezaz::shop::payment
