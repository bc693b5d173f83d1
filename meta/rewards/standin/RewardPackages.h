#pragma once

#include "standin/backend/World.h"

namespace dezaz::standin {

// {"id", "name", "is_claimable", "type_display_value", "image": {"id"}, "items"}
JsonNode PackageToWire(const World& world, int id, std::string_view title, const std::vector<Lot>& lots,
                       std::string_view imageId = "gift");

// It is offered with the player's next main menu, and paid when he claims it. Loans cannot be left so.
void LeavePackage(World& world, int playerId, std::string_view title, const std::vector<Lot>& lots);

// Leaves a package for each of his invited players who has since finished a match.
void RewardInviter(World& world, int playerId);

}  // namespace dezaz::standin
