#pragma once

#include <vector>

#include "engine/async/Task.h"
#include "rooms/domain/RoomValues.h"

namespace dezaz::rooms {

// What can be bought, and what the player has to pay with.
struct PlanOffer {
    // Under the overlay. Absent when the plans cannot be had, of which the player has been told.
    static Task<std::optional<PlanOffer>> Load();

    // The first of each kind, or null.
    const PlanDetail* NormalPlan() const;
    const PlanDetail* VipPlan() const;
    int BalanceOf(std::string_view currency) const;

    std::vector<PlanDetail> plans;
    std::vector<WalletCurrency> wallet;
};

// The duration's own words, else its amount.
std::string DurationLabel(const CurrencyDto& option);

}  // namespace dezaz::rooms
