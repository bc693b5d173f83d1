#include "standin/backend/Routes.h"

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

// Every player is let in; whether the match still runs is for the realtime service to say.
Reply AdmitToMatch(World& world, const Request&) {
    const Endpoint endpoint = world.EndpointOf("realtime");
    if (endpoint.port == 0) return Reply::Refusal(400, "server_not_available");
    JsonNode realtime = MatchServer("nakama2", "nakama2_client_key", endpoint.settings);
    realtime.Set("ip", endpoint.host);
    realtime.Set("port", endpoint.port);
    JsonNode servers = JsonNode::Array({realtime});
    AddVoiceServers(world, servers);
    return JsonNode{{"servers", servers}};
}

const Routes joinCheckRoutes{
    {"GET /api/match/type/{id}/can_join/", Access::Player, AdmitToMatch},
    {"GET /api/match/type/{id}/can_join_god/", Access::Player, AdmitToMatch},
    {"POST /api/match/{id}/re_join/", Access::Player, AdmitToMatch},
    {"POST /api/match/{id}/can_spectate/", Access::Player, AdmitToMatch},
};

}  // namespace
}  // namespace dezaz::standin
