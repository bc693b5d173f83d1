/*
 * Answers the wheel's three requests from the state kept in a World. GetWheel lists the prizes,
 * GetNextSpinTime gives the player's stored time, and SpinWheel draws a prize, grants it and
 * starts the next wait. The prize ids follow the order of wheelPrizes in both GetWheel and
 * SpinWheel, so the two have to number them alike.
 */
#include <random>

#include "meta/rewards/standin/RewardPackages.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {

namespace {

struct WheelPrize {
    const char* currency;
    int amount;
    const char* imageId;
    int weight;
};

constexpr int wheelId = 1, firstPrizeId = 801, secondsBetweenSpins = 4 * 3600;
constexpr WheelPrize wheelPrizes[] = {
    {"coin", 50, "coin", 30}, {"gem", 1, "gem", 15},     {"coin", 200, "coin", 12}, {"coin", 1000, "coin_bag", 2},
    {"gem", 5, "gem", 8},     {"coin", 100, "coin", 25}, {"gem", 20, "gem", 2},     {"coin", 500, "coin_bag", 6},
};

// {"next_spin_time"}, and from a test "next_slot".
JsonNode& WheelOf(World& world, int playerId) {
    return StateOfPlayer(world, "lucky_wheel", playerId);
}

int DrawWheelSlot() {
    std::vector<int> weights;
    for (const WheelPrize& prize : wheelPrizes) weights.push_back(prize.weight);
    std::random_device dice;
    // The weights add up to 100, so each is a chance in percent: 50 coins come up in 30 of 100
    // draws on average.
    return std::discrete_distribution(weights.begin(), weights.end())(dice);
}

Reply GetWheel(World& world, const Request&) {
    JsonNode packages;
    for (int id = firstPrizeId; const WheelPrize& prize : wheelPrizes)
        packages.Add(PackageToWire(world, id++, "گردونه شانس", {{prize.currency, prize.amount}}, prize.imageId));
    return JsonNode{
        {"id", wheelId}, {"name", "wheel"}, {"sector_number", packages.Size()}, {"reward_packages", packages}};
}

Reply GetNextSpinTime(World& world, const Request& request) {
    const JsonNode& time = WheelOf(world, request.playerId)["next_spin_time"];
    return time.IsNull() ? JsonNode::Array() : JsonNode::Array({JsonNode{{"next_spin_time", time}}});
}

Reply SpinWheel(World& world, const Request& request) {
    Require(request.NumberParameter("id") == wheelId, 404);
    JsonNode& wheel = WheelOf(world, request.playerId);
    const std::int64_t now = world.Now().ToUnixSeconds();
    Require(wheel["next_spin_time"].AsLong() <= now, 400, "too_early");
    const int slot = wheel["next_slot"].AsInt(DrawWheelSlot());
    // The whole state is replaced, which also removes "next_slot", so a slot set by a test holds
    // for one spin.
    wheel = {{"next_spin_time", now + secondsBetweenSpins}};
    world.holdings.Grant(request.playerId, {{wheelPrizes[slot].currency, wheelPrizes[slot].amount}});
    // Slot 3 has the id 801 + 3 = 804, the id that GetWheel gives to the 1000 coins.
    return JsonNode{{"reward", {{"id", firstPrizeId + slot}}}, {"next_spin_time", now + secondsBetweenSpins}};
}

const Routes luckyWheelRoutes{
    {"GET /api/lucky_wheel/", Access::Player, GetWheel},
    {"GET /api/player/lucky_wheel/", Access::Player, GetNextSpinTime},
    {"GET /api/lucky_wheel/{id}/spin/", Access::Player, SpinWheel},
};

}  // namespace

}  // namespace dezaz::standin
