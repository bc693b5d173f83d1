#pragma once

#include "engine/reflect/Enum.h"

namespace dezaz::shop::payment {

enum class PaymentProcessError {
    DoesNotSupportPurchasing,
    PurchaseFailed,
    UserCancelled,
    VerificationFailed,
    ConsumeFailed,
    QueryFailed,
};
REFLECT_ENUM(PaymentProcessError, DoesNotSupportPurchasing, PurchaseFailed, UserCancelled, VerificationFailed,
             ConsumeFailed, QueryFailed)

enum class SwitchResult { StayCurrent, GoNext };

// Decides after a failure whether the next payment method takes over.
class ISwitchBehavior {
public:
    virtual ~ISwitchBehavior() = default;
    virtual SwitchResult DetermineNextSwitchResult(PaymentProcessError error) = 0;
};

class AlwaysGoNextSwitchBehavior final : public ISwitchBehavior {
public:
    SwitchResult DetermineNextSwitchResult(PaymentProcessError) override { return SwitchResult::GoNext; }
};

class AlwaysStayCurrentSwitchBehavior final : public ISwitchBehavior {
public:
    SwitchResult DetermineNextSwitchResult(PaymentProcessError) override { return SwitchResult::StayCurrent; }
};

// Hands over after so many failed purchases. One that the player called off does not count.
class HealthBasedSwitchBehavior final : public ISwitchBehavior {
public:
    explicit HealthBasedSwitchBehavior(int maxHealth) : health_(maxHealth), maxHealth_(maxHealth) {}

    SwitchResult DetermineNextSwitchResult(PaymentProcessError error) override;
    void Reset() { health_ = maxHealth_; }

private:
    int health_;
    int maxHealth_;
};

}  // namespace dezaz::shop::payment
