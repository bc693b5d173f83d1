/*
 * Holds the payment methods that are ready, sorted by priority, and runs one purchase at a time
 * through the active one. AddMethod has to bring in a method before Purchase or Query can do
 * anything. RunPurchase takes the steps and names the one that failed; Purchase then lets the
 * switch behaviour react and reduces the reason to what callers may see. Failed queries can cause
 * a switch too.
 */
#include "shop/payment/library/PaymentController.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace dezaz::shop::payment {

Task<> PaymentController::AddMethod(PaymentMethod method) {
    if (const Result<> started = co_await method.connector->Initialize(); !started) {
        co_return Log::Warning("PaymentController Initialization Failed: {}", started.Message());
    }
    const auto ready = std::make_shared<ReadyMethod>(ReadyMethod{method});
    const auto priorityOf = [](const auto& each) { return each->priority; };
    // Equal priorities keep the order in which they became ready: with 1 and 3 present, another 1
    // goes between them. A method put in front while activeIndex_ is 0 becomes the active one.
    methods_.insert(std::ranges::upper_bound(methods_, method.priority, {}, priorityOf), ready);
    if (!method.initialQueryProductIds.empty()) co_await QueryThrough(ready, method.initialQueryProductIds);
}

Task<std::optional<PurchaseError>> PaymentController::Purchase(PurchaseModel model) {
    if (!IsInitialized()) {
        Log::Error("No Payment is Initialized Yet");
        co_return PurchaseError::DontSupportPurchasing;
    }
    // The refused call leaves the flag set, since it belongs to the purchase under way.
    if (std::exchange(isPurchasing_, true)) co_return PurchaseError::PurchaseFailed;
    const std::optional<PaymentProcessError> error = co_await RunPurchase(*methods_[activeIndex_], model);
    isPurchasing_ = false;
    if (!error) co_return std::nullopt;

    Log::Info("PaymentController Calling On Failed Delegate - Reason: {0}", EnumName(*error));
    // The failed purchase is not repeated through the next method; a switch takes effect from the
    // next call. The behaviour sees the exact reason, such as UserCancelled, which callers get as
    // PurchaseFailed.
    CheckPaymentSwitch(*error);
    switch (*error) {
        case PaymentProcessError::VerificationFailed: co_return PurchaseError::VerificationFailed;
        case PaymentProcessError::ConsumeFailed: co_return PurchaseError::ConsumeFailed;
        default: co_return PurchaseError::PurchaseFailed;
    }
}

// The method is taken by value, so its connector and verifier stay alive across the waits.
Task<std::optional<PaymentProcessError>> PaymentController::RunPurchase(PaymentMethod method, PurchaseModel model) {
    // What the failure of the step under way is called, whether it refuses or throws.
    PaymentProcessError failure = PaymentProcessError::PurchaseFailed;
    try {
        Log::Info("PaymentController Starting Purchase");
        const PaymentAttempt attempt = co_await method.connector->Purchase(model);
        if (!attempt.purchase) co_return attempt.error;
        // Set before the step starts, so that an exception in Verify is reported as a failed
        // verification and not as a failed payment.
        failure = PaymentProcessError::VerificationFailed;
        if (method.verifier && !co_await method.verifier->Verify(*attempt.purchase)) co_return failure;
        failure = PaymentProcessError::ConsumeFailed;
        // A refusal falls through to the last line, where failure is ConsumeFailed by now.
        if (co_await method.connector->Consume(*attempt.purchase)) co_return std::nullopt;
    } catch (const std::exception& error) {
        Log::Warning("PaymentController met an error: {}", error.what());
    }
    co_return failure;
}

Task<> PaymentController::Query(std::vector<std::string> productIds) {
    return IsInitialized() ? QueryThrough(methods_[activeIndex_], std::move(productIds)) : Task<>();
}

Task<> PaymentController::QueryThrough(std::shared_ptr<ReadyMethod> method, std::vector<std::string> productIds) {
    const QueryResult answer = co_await method->connector->Query(productIds);
    for (const ProductInfo& product : answer.ValueOr({})) method->products[product.ProductId] = product;
    // A connector without queries fails each of them by default, which must not count against it.
    if (!answer && method->connector->SupportsQuery()) {
        Log::Info("PaymentController Query Failed - Reason: {}", answer.Message());
        CheckPaymentSwitch(PaymentProcessError::QueryFailed);
    }
    // Told of failures as well as successes.
    Call(method->onQueried, answer);
}

const ProductInfo* PaymentController::GetProductInfo(const std::string& productId) const {
    // Products are kept for each method, so after a switch a product may be unknown until the new
    // method has been asked.
    if (IsInitialized() && methods_[activeIndex_]->products.contains(productId)) {
        return &methods_[activeIndex_]->products.at(productId);
    }
    Log::Warning("Dont Have ProductInfo for sku: {}", productId);
    return nullptr;
}

void PaymentController::CheckPaymentSwitch(PaymentProcessError error) {
    const auto& behavior = methods_[activeIndex_]->switchBehavior;
    if (behavior && behavior->DetermineNextSwitchResult(error) == SwitchResult::GoNext) {
        // Wraps round: with two methods 0 goes to 1 and 1 back to 0, while a single method stays
        // active.
        activeIndex_ = (activeIndex_ + 1) % methods_.size();
    }
}

}  // namespace dezaz::shop::payment
