#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

JsonNode CoinPackage(int amount) {
    const JsonNode coins{{"amount", amount}, {"currency", {{"name", "Coin"}}}};
    return {{"items", JsonNode::Array({coins})}};
}

JsonNode OfferedMatchType(int id, const char* name, int entryCost) {
    return {
        {"id", id},
        {"name", name},
        {"min_player", 10},
        {"max_player", 10},
        {"max_cup", 25},
        {"lose_cup", 15},
        {"shared_ratio", 1},
        {"entry_cost", {{"amount", entryCost}}},
        {"god_entry_cost", {{"amount", 0}}},
        {"winner_package", CoinPackage(entryCost)},
        {"loser_package", CoinPackage(entryCost / 5)},
    };
}

// A discount runs from each midnight to the next.
JsonNode TodaysDiscountWindow(const World& world) {
    constexpr int day = 24 * 60 * 60;
    const JsonNode slot{{"index", 1}, {"duration_seconds", day}, {"discount_percent", 20}};
    return {{"start_time_timestamp", world.Now().ToUnixSeconds() / day * day}, {"slots", JsonNode::Array({slot})}};
}

Reply GetMatchTypes(World& world, const Request&) {
    JsonNode serverRun = OfferedMatchType(4, "server_authoritative", 50);
    serverRun.Set("current_discount_window", TodaysDiscountWindow(world));
    return JsonNode::Array({OfferedMatchType(1, "simple", 50), OfferedMatchType(2, "simple_god", 100),
                            OfferedMatchType(3, "Friendly", 200), serverRun});
}

const Routes matchTypeRoutes{{"GET /api/match/type/", Access::Player, GetMatchTypes}};

}  // namespace
}  // namespace dezaz::standin
