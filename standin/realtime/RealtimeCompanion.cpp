/*
 * Registers the realtime service as a companion of the backend, together with a configuration
 * entry for the lobby size. The server is given callbacks that lock the backend when they run: one
 * finds profiles, one books the changes of a match. Server and configuration entry read the table
 * size from the same environment variable, so both follow one setting.
 */
#include <cstdlib>

#include "engine/base/Strings.h"
#include "foundation/startup/standin/Configuration.h"
#include "standin/backend/StandIns.h"
#include "standin/realtime/MatchBookkeeping.h"
#include "standin/realtime/RealtimeServer.h"
#include "standin/realtime/SampleAgents.h"

namespace dezaz::standin {
namespace {

// DEZAZ_MATCH_SIZE=2 makes matches and friendly rooms of two, for trying things out with few clients.
int MatchSizeSetting() {
    const char* size = std::getenv("DEZAZ_MATCH_SIZE");
    // Unset or unreadable gives 0, which leaves the size to the tickets and rooms and makes the
    // configuration entry null.
    return size ? ParseInt(size).value_or(0) : 0;
}

std::shared_ptr<void> StartRealtimeServer(Backend& backend) {
    const auto findProfile = [&backend](const std::string& uuid) {
        const auto world = backend.Lock();
        const JsonNode* player = world->players.FindBy("uuid", uuid);
        return player ? world->players.PublicProfile((*player)["id"].AsInt()) : JsonNode();
    };
    // Only fetching the queue needs the world's lock. Post and Take guard it with their own mutex.
    RealtimeErrands* errands = &backend.Lock()->Memory<RealtimeErrands>();
    auto server = std::make_shared<RealtimeServer>(
        RealtimeSettings{.matchSize = MatchSizeSetting(),
                         .findProfile = findProfile,
                         .onMatchChanged = [&backend](HostedMatch& match) { BookMatch(*backend.Lock(), match); },
                         .agents = std::make_shared<SampleAgents>(backend),
                         .errands = errands});
    // Announced after construction, because a free port and a random key are known only then.
    backend.Lock()->Announce("realtime",
                             {.port = server->Port(), .settings = {{"key", server->ServerKey()}, {"scheme", "http"}}});
    backend.Lock()->Print(Format("The realtime service listens on port {}", server->Port()));
    return server;
}

const ConfigurationEntry lobbySizeEntry("lobby_size_debug", [](World&) -> JsonNode {
    const int size = MatchSizeSetting();
    return size > 0 ? JsonNode{{"is_active", true}, {"min_size", size}, {"max_size", size}} : JsonNode();
});

const CompanionService realtimeCompanion("realtime", StartRealtimeServer);

}  // namespace
}  // namespace dezaz::standin
