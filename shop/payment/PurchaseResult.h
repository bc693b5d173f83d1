#pragma once

#include <string>

namespace dezaz::shop::payment {

enum class PurchaseOutcome {
    Success,
    // Cancelled, unanswered, or refused for none of the reasons below.
    Failed,
    InsufficientCoin,
    InsufficientGem,
    OutOfStock,
    PackageExpired,
    PackageWillComingSoon,
    PlayerUsageLimit,
};

struct PurchaseResult {
    bool Succeeded() const { return outcome == PurchaseOutcome::Success; }

    PurchaseOutcome outcome = PurchaseOutcome::Failed;
    // Not for the player's eyes.
    std::string message;
};

}  // namespace dezaz::shop::payment
