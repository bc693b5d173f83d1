/*
 * Holds the fixed table of match types on offer and turns each entry into the JSON that a client
 * reads. The list and both lookups read this one constant table, so the spans and pointers that
 * they give stay valid for the whole run. The wire form asks the world for two things: whether a
 * season runs, which decides if season points are promised, and the time, which places the
 * discount window.
 */
#include "standin/books/MatchTypes.h"

#include "engine/base/Lists.h"
#include "standin/backend/World.h"
#include "standin/books/Seasons.h"

namespace dezaz::standin {
namespace {

// What an entry leaves out comes from the defaults in MatchTerms, and two of those derive from
// entryCost: type 1 pays its winner 50 coins and its loser 50 / 5 = 10. The friendly match must
// therefore set its coins to 0 outright, or it would pay 220 and 44.
constexpr MatchTerms offeredMatchTypes[] = {
    {.id = 1, .name = "simple", .entryCost = 50},
    {.id = 2, .name = "simple_god", .entryCost = 100, .hasGameMaster = true},
    {.id = friendlyMatchTypeId,
     .name = "Friendly",
     .entryCost = 220,
     .sharedRatio = 11,
     .winnerCoins = 0,
     .loserCoins = 0,
     .winnerCups = 0,
     .loserCups = 0,
     .winnerSeasonPoints = 0,
     .loserSeasonPoints = 0},
    {.id = 7, .name = "server_authoritative", .entryCost = 50, .discountPercent = 20},
    {.id = 8, .name = "server_authoritative_god", .entryCost = 100, .hasGameMaster = true, .discountPercent = 10},
    {.id = 9, .name = "server_authoritative_liveops", .entryCost = 50, .winnerStars = 10},
};

// The coins are listed even at 0, while stars and season points appear only above 0.
JsonNode PrizePackage(int amount, int stars, int seasonPoints) {
    const JsonNode coins{{"amount", amount}, {"currency", {{"name", "Coin"}}}};
    JsonNode items = JsonNode::Array({coins});
    if (stars > 0) items.Add({{"amount", stars}, {"currency", {{"name", "star"}}}});
    if (seasonPoints > 0) items.Add({{"amount", seasonPoints}, {"currency", {{"name", "SeasonPass"}}}});
    return {{"items", items}};
}

// A discount runs from each midnight to the next.
JsonNode TodaysDiscountWindow(const World& world, int percent) {
    constexpr int day = 24 * 60 * 60;
    const JsonNode slot{{"index", 1}, {"duration_seconds", day}, {"discount_percent", percent}};
    // Whole-number division drops the time of day: 90000 / 86400 * 86400 gives 86400, the midnight
    // before, in UTC.
    return {{"start_time_timestamp", world.Now().ToUnixSeconds() / day * day}, {"slots", JsonNode::Array({slot})}};
}

}  // namespace

int MatchTerms::EntryFee(bool asGameMaster) const {
    // Multiplying before dividing keeps the percentage from being lost in whole numbers: type 7
    // costs 50 * 80 / 100 = 40, and the game master's seat in type 8 costs 150 * 90 / 100 = 135.
    // Fractions are dropped.
    return (asGameMaster ? gameMasterCost : entryCost) * (100 - discountPercent) / 100;
}

// The entry costs go out undiscounted, with the discount beside them in its own window.
JsonNode MatchTerms::ToWire(World& world) const {
    const bool hasSeason = RunningSeason(world).has_value();
    return {
        {"id", id},
        {"name", name},
        {"is_active", true},
        {"min_player", 11},
        {"max_player", 11},
        {"max_cup", winnerCups},
        {"win_cup", winnerCups},
        {"lose_cup", loserCups},
        {"shared_ratio", sharedRatio},
        {"entry_cost", {{"amount", entryCost}}},
        {"god_entry_cost", {{"amount", hasGameMaster ? gameMasterCost : 0}}},
        {"god_minimum_cup", gameMasterMinimumCups},
        {"winner_package", PrizePackage(winnerCoins, winnerStars, hasSeason ? winnerSeasonPoints : 0)},
        {"loser_package", PrizePackage(loserCoins, 0, hasSeason ? loserSeasonPoints : 0)},
        {"current_discount_window", discountPercent > 0 ? TodaysDiscountWindow(world, discountPercent) : JsonNode()},
    };
}

std::span<const MatchTerms> AllMatchTypes() {
    return offeredMatchTypes;
}

const MatchTerms* FindMatchType(int id) {
    const auto types = AllMatchTypes();
    return FindIf(types, [id](const MatchTerms& type) { return type.id == id; });
}

// The comparison is exact, capitals included, so "friendly" does not find "Friendly".
const MatchTerms* FindMatchType(std::string_view name) {
    const auto types = AllMatchTypes();
    return FindIf(types, [name](const MatchTerms& type) { return type.name == name; });
}

}  // namespace dezaz::standin
