/*
 * Builds the server list that a client receives when it may enter a match. The realtime service
 * comes first, with its address, and the voice services found in the common configuration follow.
 * If the realtime service has no port, the request is refused before a list is made.
 */
#include "meta/matchentry/standin/ClassicMatchServers.h"

#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

JsonNode MatchServer(const char* type, const char* settingName, const JsonNode& setting) {
    const JsonNode entry{{"name", settingName}, {"config", setting}};
    return {{"type", {{"name", type}}}, {"server_key", type}, {"config", JsonNode::Array({entry})}};
}

// A match uses the voice services that the common configuration names.
void AddVoiceServers(World& world, JsonNode& servers) {
    Request request{.method = "GET", .path = "/api/common/configuration/"};
    // Calling the route's own handler keeps these credentials the same as those a client reads
    // there. The parse result is dereferenced unchecked, so the body must be valid JSON.
    const JsonNode configuration = *JsonNode::Parse(Routes::Match(request)->handler(world, request).body);
    for (const JsonNode& entry : configuration[0]["json_config"].Items()) {
        const std::string& name = entry["name"].AsString();
        if (name == "vivox_creds") servers.Add(MatchServer("vivox", "vivox_creds", entry["config"]));
        if (name == "photon_voice_creds")
            servers.Add(MatchServer("photon_voice", "photon_voice_creds", entry["config"]));
    }
}

}  // namespace

JsonNode ClassicMatchServers(World& world) {
    const Endpoint endpoint = world.EndpointOf("realtime");
    Require(endpoint.port != 0, 400, "server_not_available");
    JsonNode realtime = MatchServer("nakama2", "nakama2_client_key", endpoint.settings);
    // Only the realtime entry carries an address; voice entries have just their settings.
    realtime.Set("ip", endpoint.host);
    realtime.Set("port", endpoint.port);
    JsonNode servers = JsonNode::Array({realtime});
    AddVoiceServers(world, servers);
    return servers;
}

}  // namespace dezaz::standin
