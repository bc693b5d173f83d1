/*
 * Keeps the packages that wait for a player in the world's state and serves the routes that list
 * and claim them. LeavePackage stores one unclaimed, the list turns each into its wire form, and a
 * claim pays its lots into the holdings. A claimed package stays stored and listed, marked by
 * is_claimed.
 */
#include "meta/rewards/standin/RewardPackages.h"

#include "engine/base/Lists.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {

namespace {

// By id: {"title", "lots": {CURRENCY: AMOUNT}, "is_claimed"}
JsonNode& PackagesOf(World& world, int playerId) {
    return StateOfPlayer(world, "reward_packages", playerId);
}

// Turns the stored object back into lots: {"coin": 50} gives one lot of 50 coins.
std::vector<Lot> LotsOfPackage(const JsonNode& package) {
    std::vector<Lot> lots;
    for (const auto& [currency, amount] : package["lots"].Members()) lots.push_back({currency, amount.AsInt()});
    return lots;
}

Reply ListWaitingPackages(World& world, const Request& request) {
    // Runs first, so that a package it leaves is already in this list.
    RewardInviter(world, request.playerId);
    JsonNode list = JsonNode::Array();
    for (const JsonNode& package : ValuesOf(PackagesOf(world, request.playerId))) {
        list.Add({{"id", package["id"]},
                  {"is_claimed", package["is_claimed"]},
                  {"package",
                   PackageToWire(world, package["id"].AsInt(), package["title"].AsString(), LotsOfPackage(package))}});
    }
    return list;
}

Reply ClaimWaitingPackage(World& world, const Request& request) {
    // A reference, so that the Set below marks the stored package and not a copy.
    JsonNode& package =
        Found(PackagesOf(world, request.playerId).Find(ToText(request.body["player_reward_id"].AsInt())));
    // The flag is checked and set ahead of the grant, so a second claim is refused with 400 and
    // pays nothing.
    Require(!package["is_claimed"].AsBool(), 400, "already_claimed");
    package.Set("is_claimed", true);
    world.holdings.Grant(request.playerId, LotsOfPackage(package));
    // Read after the grant, so the reply holds the new amounts.
    return JsonNode{{"updated_wallet", world.holdings.Wallet(request.playerId)["wallet"]}};
}

const Routes waitingPackageRoutes{
    {"GET /api/player/reward/package/", Access::Player, ListWaitingPackages},
    {"POST /api/player/claim/reward/", Access::Player, ClaimWaitingPackage},
};

}  // namespace

// is_claimable is fixed at true; whether a package has been claimed is told by the is_claimed that
// the list sends beside it.
JsonNode PackageToWire(const World& world, int id, std::string_view title, const std::vector<Lot>& lots,
                       std::string_view imageId) {
    JsonNode items = JsonNode::Array();
    for (const Lot& lot : lots) items.Add(lot.ToWire(world));
    return {{"id", id},
            {"name", title},
            {"is_claimable", true},
            {"type_display_value", title},
            {"image", {{"id", imageId}}},
            {"items", items}};
}

void LeavePackage(World& world, int playerId, std::string_view title, const std::vector<Lot>& lots) {
    JsonNode amounts = JsonNode::Object();
    // The object has one amount for each currency, so lots of the same one add up: 5 and 10 coins
    // are stored as 15.
    for (const Lot& lot : lots) amounts.Set(lot.currency, amounts[lot.currency].AsInt() + lot.amount);
    const int id = world.NextId("reward_package");
    // The id is stored twice: a claim finds the package by the key, and the list sends the field.
    PackagesOf(world, playerId)
        .Set(ToText(id), {{"id", id}, {"title", title}, {"lots", amounts}, {"is_claimed", false}});
}

}  // namespace dezaz::standin
