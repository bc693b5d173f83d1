/*
 * Counts failed purchases down and moves on to the next payment method when none are left.
 */
#include "shop/payment/library/SwitchBehaviors.h"

#include "engine/base/Log.h"

namespace dezaz::shop::payment {

SwitchResult HealthBasedSwitchBehavior::DetermineNextSwitchResult(PaymentProcessError error) {
    // These two hand over at once and leave the count as it is.
    if (error == PaymentProcessError::DoesNotSupportPurchasing || error == PaymentProcessError::QueryFailed) {
        Log::Info("[PaymentSwitch] Fatal error, going next...");
        return SwitchResult::GoNext;
    }
    // With a maxHealth of 2, the first failure leaves 1 and stays; the second reaches 0, refills
    // and goes next.
    if (error == PaymentProcessError::PurchaseFailed) --health_;
    Log::Info("[PaymentSwitch] Current health is: {0}", health_);
    if (health_ > 0) return SwitchResult::StayCurrent;
    Reset();
    return SwitchResult::GoNext;
}

}  // namespace dezaz::shop::payment
