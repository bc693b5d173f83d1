/*
 * Answers whether a player may enter, return to or watch a match, and lists the players of one.
 * Each check reads the world and either refuses with a code or ends in AdmitToMatch, which hands
 * out the servers to connect to. Nothing is reserved or charged on the way, so a yes describes
 * only the moment of asking.
 */
#include "engine/base/Strings.h"
#include "meta/matchentry/standin/ClassicMatchServers.h"
#include "standin/backend/Routes.h"
#include "standin/books/MatchBooks.h"
#include "standin/books/MatchTypes.h"

namespace dezaz::standin {
namespace {

Reply AdmitToMatch(World& world) {
    return JsonNode{{"servers", ClassicMatchServers(world)}};
}

Reply CheckNewMatch(World& world, const Request& request, bool asGameMaster) {
    // An unknown type and a game master's seat in a type without one get the same 404.
    const MatchTerms* type = FindMatchType(request.NumberParameter("id"));
    if (!type || (asGameMaster && !type->hasGameMaster)) return Reply::NotFound();
    const int cups = world.players.Get(request.playerId)["cup"].AsInt();
    // The first failing check decides the reply: someone short of both cups and coins hears about
    // the cups.
    Require(!MatchBooks(world).IsPlaying(request.playerId), 400, "ALREADY_IN_GAME");
    Require(!asGameMaster || cups >= type->gameMasterMinimumCups, 400, "Insufficient_cup_to_play.");
    Require(world.holdings.Amount(request.playerId, "coin") >= type->EntryFee(asGameMaster), 402, "not_enough_credits");
    return AdmitToMatch(world);
}

Reply CanJoinAsPlayer(World& world, const Request& request) {
    return CheckNewMatch(world, request, false);
}

Reply CanJoinAsGameMaster(World& world, const Request& request) {
    return CheckNewMatch(world, request, true);
}

// Cups and coins are not asked for again; the books alone decide about a return.
Reply CanRejoinMatch(World& world, const Request& request) {
    Require(MatchBooks(world).MayReturn(request.Parameter("id"), request.playerId), 404, "not_found");
    return AdmitToMatch(world);
}

Reply CanWatchMatch(World& world, const Request& request) {
    Require(MatchBooks(world).IsOpen(request.Parameter("id")), 404, "not_found");
    return AdmitToMatch(world);
}

Reply GetMatchPlayers(World& world, const Request& request) {
    const JsonNode& match = MatchBooks(world).Find(request.Parameter("id"));
    if (match.IsNull()) return Reply::NotFound();
    JsonNode present = JsonNode::Array(), gone = JsonNode::Array();
    // Seats are keyed by player id as text, and a key that is not a number would break the
    // dereference. An "exit" entry of whatever value moves the player to the dead ones.
    for (const auto& [id, seat] : match["seats"].Members())
        (seat.Contains("exit") ? gone : present).Add(world.players.PublicProfile(*ParseInt(id)));
    return JsonNode{{"players", present}, {"dead_players", gone}};
}

const Routes joinCheckRoutes{
    {"GET /api/match/type/{id}/can_join/", Access::Player, CanJoinAsPlayer},
    {"GET /api/match/type/{id}/can_join_god/", Access::Player, CanJoinAsGameMaster},
    {"POST /api/match/{id}/re_join/", Access::Player, CanRejoinMatch},
    {"POST /api/match/{id}/can_spectate/", Access::Player, CanWatchMatch},
    {"GET /api/match/{id}/", Access::Player, GetMatchPlayers},
};

}  // namespace
}  // namespace dezaz::standin
