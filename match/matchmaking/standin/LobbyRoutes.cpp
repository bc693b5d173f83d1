/*
 * Plays the backend's side of matchmaking, as HTTP routes and as one socket event. Joining,
 * leaving, the info route and the socket handlers all work on the one Lobbies memory of the World,
 * so what a join changes there is what the others find. A client joins over HTTP, then asks for
 * the lobby's events on the socket. Losing the last socket counts as leaving.
 */
#include "foundation/startup/standin/Configuration.h"
#include "standin/backend/Routes.h"
#include "standin/books/MatchTypes.h"
#include "standin/game/Lobbies.h"
#include "standin/socketio/SocketRoutes.h"

namespace dezaz::standin {
namespace {

using game::Lobbies;

Reply GetMatchTypeByName(World& world, const Request& request) {
    const MatchTerms* type = FindMatchType(request.Parameter("name"));
    return type ? Reply(type->ToWire(world)) : Reply::NotFound();
}

// The checks run from the request to the player: a wrong type or seat is not found, a player
// already in a match gets 208, too few cups 400, too few coins 402. A game master short of both
// cups and coins therefore hears of the cups. Lobbies is touched only after the last check, so a
// refusal changes nothing there.
Reply JoinMatchmaking(World& world, const Request& request) {
    const MatchTerms* type = FindMatchType(request.NumberParameter("id"));
    const bool asGameMaster = request.Query("team") == "god";
    const JsonNode& player = world.players.Get(request.playerId);
    if (!type || !type->name.starts_with("server_authoritative") || (asGameMaster && !type->hasGameMaster))
        return Reply::NotFound();
    // The empty object has no ticket, which is how this answer differs from a join in its body.
    if (world.Memory<game::GameDesk>().playing.contains(request.playerId)) return {208, "{}"};
    Require(!asGameMaster || player["cup"].AsInt() >= type->gameMasterMinimumCups, 400, "Insufficient_cup_to_play.");
    Require(world.holdings.Amount(request.playerId, "coin") >= type->EntryFee(asGameMaster), 402, "not_enough_credits");

    const game::Lobby& lobby = world.Memory<Lobbies>().Join(world, request.playerId, type->id, asGameMaster);
    const JsonNode waiting = lobby.PlayerUuids(world);
    const JsonNode ticket{{"lobby_uuid", lobby.order.matchId},
                          {"players", waiting},
                          {"player", waiting},
                          {"user_id", player["uuid"]},
                          {"user_label", asGameMaster ? "god" : "player"}};
    return {202, JsonNode{{"ticket", ticket}}.Dump()};
}

// A client also leaves once its match is made; by then the lobby is gone, and he keeps his seat.
Reply LeaveMatchmaking(World& world, const Request& request) {
    world.Memory<Lobbies>().Leave(world, request.playerId);
    return {204, ""};
}

Reply GetMatchmakingInfo(World& world, const Request& request) {
    const game::Lobby* lobby = world.Memory<Lobbies>().Of(request.playerId);
    return JsonNode{{"matchmaking_info", {{"player", lobby ? lobby->PlayerUuids(world) : JsonNode::Array()}}}};
}

const Routes lobbyRoutes{
    {"GET /v1/api/match/type/{name}/", Access::Player, GetMatchTypeByName},
    {"POST /api/match/type/{id}/join_matchmaking/", Access::Player, JoinMatchmaking},
    {"POST /api/match/type/{id}/leave_matchmaking/", Access::Player, LeaveMatchmaking},
    {"GET /api/match/type/match_make_info/", Access::Player, GetMatchmakingInfo},
};

void ListenToLobby(World& world, const SocketEvent& event) {
    world.Memory<Lobbies>().Listen(world, event.playerId);
}

// The socket of an earlier search may close after that of the next has opened.
void LeaveWithTheSocket(World& world, const Socket& socket) {
    // Leaving while a newer socket is open would take the player out of the search he has just
    // begun.
    if (!world.Sockets(Lobbies::socketSpace).IsConnected(socket.playerId))
        world.Memory<Lobbies>().Leave(world, socket.playerId);
}

const SocketRoutes lobbySocket(Lobbies::socketSpace, {{"join_match_make_lobby", ListenToLobby}},
                               {.onDisconnect = LeaveWithTheSocket});
const ConfigurationServer lobbyAddress("matchmaker_server",
                                       [](World& world) { return world.Sockets(Lobbies::socketSpace).Address(); });
// Empty unless a test sets the entry, for instance with a matchmaker_timeout.
const ConfigurationEntry lobbySocketEntry("matchmaker_socket_config", [](World&) { return JsonNode::Object(); });

}  // namespace
}  // namespace dezaz::standin
