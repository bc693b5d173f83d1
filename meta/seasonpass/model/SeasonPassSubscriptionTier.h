#pragma once

#include <optional>

#include "engine/reflect/Enum.h"

namespace dezaz::meta::season {

// The numbers are the backend's plan types. A plan includes all below it.
enum class SeasonPassSubscriptionTier { Free, Paid, Premium };
REFLECT_ENUM(SeasonPassSubscriptionTier, Free, Paid, Premium)

using Plan = SeasonPassSubscriptionTier;

namespace SeasonPassSubscriptionCatalog {

inline constexpr Plan PurchasableTiers[] = {Plan::Paid, Plan::Premium};
inline constexpr Plan TopPurchasableTier = Plan::Premium;
// No plan of its own: the price of the top plan for who holds a lower ticket.
inline constexpr int UpgradePlanType = 3;

constexpr std::optional<Plan> ResolveTier(int planType) {
    return planType >= 0 && planType < UpgradePlanType ? std::optional(static_cast<Plan>(planType)) : std::nullopt;
}

constexpr bool IsUpgradeFrom(Plan owned, Plan wanted) {
    return owned != Plan::Free && owned < wanted;
}

// As the analytics and the log know it.
constexpr const char* SubscriptionName(Plan plan) {
    constexpr const char* names[] = {"FreeSubscription", "PremiumSubscription", "PremiumPlusSubscription"};
    return names[static_cast<int>(plan)];
}

}  // namespace SeasonPassSubscriptionCatalog

}  // namespace dezaz::meta::season
