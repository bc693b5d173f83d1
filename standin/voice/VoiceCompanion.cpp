/*
 * Starts the voice server beside the backend and tells clients how to reach it. StartVoiceServer
 * announces the port, the signing key and the chosen front, and the two configuration entries read
 * that endpoint back whenever they are built.
 */
#include <cstdlib>

#include "foundation/startup/standin/Configuration.h"
#include "standin/backend/StandIns.h"
#include "standin/voice/VoiceServer.h"

namespace dezaz::standin {
namespace {

// DEZAZ_VOICE says which front the clients are sent to: "rooms" (the default), "channels" or "none".
std::string VoiceFrontSetting() {
    const char* front = std::getenv("DEZAZ_VOICE");
    return front ? front : "rooms";
}

std::shared_ptr<void> StartVoiceServer(Backend& backend) {
    auto server = std::make_shared<VoiceServer>(backend.Lock()->FormerPort("voice"));
    backend.Lock()->Announce(
        "voice", {.port = server->Port(), .settings = {{"key", server->SigningKey()}, {"front", VoiceFrontSetting()}}});
    // The pointer still destroys a VoiceServer despite its void type, so the last owner to let go
    // ends the server.
    return server;
}

JsonNode ChannelFrontCredentials(World& world) {
    const Endpoint voice = world.EndpointOf("voice");
    // Port 0 means that no voice server has been announced, and the entry is null.
    if (voice.port == 0) return nullptr;
    // Both entries are given with their address, but the setting makes at most one active; "none"
    // matches neither.
    return {{"active", voice.settings["front"].AsString() == "channels"},
            {"domain", "voice.invalid"},
            {"issuer", "dezaz"},
            {"server", voice.Address("http")},
            {"secret_key", voice.settings["key"]}};
}

JsonNode RoomFrontCredentials(World& world) {
    const Endpoint voice = world.EndpointOf("voice");
    if (voice.port == 0) return nullptr;
    return {{"active", voice.settings["front"].AsString() == "rooms"}, {"url", voice.host}, {"port", voice.port}};
}

const CompanionService voiceCompanion("voice", StartVoiceServer);
const ConfigurationEntry channelFrontEntry("vivox_creds", ChannelFrontCredentials);
const ConfigurationEntry roomFrontEntry("photon_voice_creds", RoomFrontCredentials);

}  // namespace
}  // namespace dezaz::standin
