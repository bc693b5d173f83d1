#pragma once

#include <cstdint>
#include <optional>

#include "engine/json/JsonNode.h"

// The seasons' calendar and the players' standing in them. Their levels and paths lie with the season pass.
namespace dezaz::standin {

class World;

// The numbers are those of the wire's "plan_type". The upgrade makes Paid into Premium.
enum class SeasonPlan { Free, Paid, Premium, Upgrade };

struct SeasonTerm {
    static constexpr int seconds = 30 * 24 * 60 * 60;

    int id = 0;
    std::int64_t start = 0;
};

// From then on one season follows the other. The samples do this.
void BeginSeasons(World& world, int daysAgo);
std::optional<SeasonTerm> RunningSeason(World& world);

// {"score", "subscription_type", "claimed_rewards"}. Fails when no season runs.
JsonNode& SeasonStanding(World& world, int playerId);
// Gives what it has added: nothing when no season runs.
int AddSeasonScore(World& world, int playerId, int points);
bool CanBuySeasonPlan(World& world, int playerId, SeasonPlan plan);
void GrantSeasonPlan(World& world, int playerId, SeasonPlan plan);

}  // namespace dezaz::standin
