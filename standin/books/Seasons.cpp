/*
 * Works out the running season from a single stored start time, and keeps each player's standing
 * under that season's id. Nothing is written when a season turns: number and start are computed
 * from the world's clock on each call. SeasonStanding fails without a season, so the functions
 * that add points or deal in plans ask RunningSeason first and then do nothing.
 */
#include "standin/books/Seasons.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/World.h"

namespace dezaz::standin {
namespace {

constexpr int firstSeasonId = 12;

SeasonPlan OwnedSeasonPlan(World& world, int playerId) {
    return static_cast<SeasonPlan>(SeasonStanding(world, playerId)["subscription_type"].AsInt());
}

}  // namespace

void BeginSeasons(World& world, int daysAgo) {
    // A start in the past picks the season: 40 days ago puts the world ten days into season 13.
    world.State("season_calendar").Set("start", (world.Now() - TimeSpan::FromDays(daysAgo)).ToUnixSeconds());
}

std::optional<SeasonTerm> RunningSeason(World& world) {
    const std::int64_t first = world.State("season_calendar")["start"].AsLong();
    if (first == 0) return std::nullopt;
    // The lower bound of 0 keeps a start that lies ahead of the clock in the first season, instead
    // of counting backwards.
    const std::int64_t past = std::max<std::int64_t>(world.Now().ToUnixSeconds() - first, 0) / SeasonTerm::seconds;
    return SeasonTerm{firstSeasonId + static_cast<int>(past), first + past * SeasonTerm::seconds};
}

JsonNode& SeasonStanding(World& world, int playerId) {
    const std::optional<SeasonTerm> season = RunningSeason(world);
    Require(season.has_value(), 404, "not_found");
    return Child(StateOfPlayer(world, "seasons", playerId), ToText(season->id),
                 {{"score", 0}, {"subscription_type", 0}, {"claimed_rewards", JsonNode::Array()}});
}

int AddSeasonScore(World& world, int playerId, int points) {
    if (!RunningSeason(world)) return 0;
    JsonNode& standing = SeasonStanding(world, playerId);
    standing.Set("score", standing["score"].AsInt() + points);
    return points;
}

bool CanBuySeasonPlan(World& world, int playerId, SeasonPlan plan) {
    if (!RunningSeason(world)) return false;
    const SeasonPlan owned = OwnedSeasonPlan(world, playerId);
    // Plans rank by their number, so an owner may only move up. Upgrade has the highest number and
    // would pass that test even for a Premium owner, hence its own condition.
    return plan == SeasonPlan::Upgrade ? owned == SeasonPlan::Paid : owned < plan;
}

void GrantSeasonPlan(World& world, int playerId, SeasonPlan plan) {
    if (!RunningSeason(world)) return;
    // The plan already owned is the lower bound, so a grant never takes anything away, and the
    // upper bound turns Upgrade (3) into Premium (2).
    const SeasonPlan owned = std::clamp(plan, OwnedSeasonPlan(world, playerId), SeasonPlan::Premium);
    SeasonStanding(world, playerId).Set("subscription_type", static_cast<int>(owned));
}

}  // namespace dezaz::standin
