#include "engine/base/Strings.h"
#include "standin/backend/Routes.h"
#include "standin/books/MatchBooks.h"
#include "standin/books/MatchTypes.h"

namespace dezaz::standin {
namespace {

JsonNode MatchServer(const char* type, const char* settingName, const JsonNode& setting) {
    const JsonNode entry{{"name", settingName}, {"config", setting}};
    return {{"type", {{"name", type}}}, {"config", JsonNode::Array({entry})}};
}

// A match uses the voice services that the common configuration names.
void AddVoiceServers(World& world, JsonNode& servers) {
    Request request{.method = "GET", .path = "/api/common/configuration/"};
    const JsonNode configuration = *JsonNode::Parse(Routes::Match(request)->handler(world, request).body);
    for (const JsonNode& entry : configuration[0]["json_config"].Items()) {
        const std::string& name = entry["name"].AsString();
        if (name == "vivox_creds") servers.Add(MatchServer("vivox", "vivox_creds", entry["config"]));
        if (name == "photon_voice_creds")
            servers.Add(MatchServer("photon_voice", "photon_voice_creds", entry["config"]));
    }
}

Reply AdmitToMatch(World& world) {
    const Endpoint endpoint = world.EndpointOf("realtime");
    if (endpoint.port == 0) return Reply::Refusal(400, "server_not_available");
    JsonNode realtime = MatchServer("nakama2", "nakama2_client_key", endpoint.settings);
    realtime.Set("ip", endpoint.host);
    realtime.Set("port", endpoint.port);
    JsonNode servers = JsonNode::Array({realtime});
    AddVoiceServers(world, servers);
    return JsonNode{{"servers", servers}};
}

Reply CheckNewMatch(World& world, const Request& request, bool asGameMaster) {
    const MatchTerms* type = FindMatchType(request.NumberParameter("id"));
    if (!type || (asGameMaster && !type->hasGameMaster)) return Reply::NotFound();
    const int cups = world.players.Get(request.playerId)["cup"].AsInt();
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
