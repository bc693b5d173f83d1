/*
 * Supplies sample players as agents and sends them into matches by orders in JSON. Prepare tells
 * whether agents can be had, Choose names one, and Send gives him his match. Orders go to
 * takeOrder when that is set, otherwise to the agent process.
 */
#include "standin/realtime/SampleAgents.h"

#include "standin/backend/Backend.h"
#include "standin/backend/SamplePlayers.h"

namespace dezaz::standin {

// Each run begins with other faces.
SampleAgents::SampleAgents(Backend& backend)
    : backend_(backend), next_(static_cast<int>(World::RealTime().ToUnixSeconds() % samplePlayerCount)) {}

bool SampleAgents::Prepare() {
    if (takeOrder) return true;
    if (!backend_.Lock()->HasSamples() || !AgentProcess::CanRun()) return false;
    // Reached on every call, which can mean every tick while a search waits.
    process_.Start();
    return true;
}

std::string SampleAgents::Choose() {
    // Moves on by one with each call, so successive agents are successive sample players.
    return backend_.Lock()->players.Get(SamplePlayerId(next_++))["uuid"].AsString();
}

void SampleAgents::Send(const std::string& uuid, const std::string& matchId, bool isLobby) {
    // Held to the end, because the player's record is a reference into the world. The uuid must
    // belong to a player known there.
    const auto world = backend_.Lock();
    const Endpoint service = world->EndpointOf("realtime");
    const JsonNode& player = *world->players.FindBy("uuid", uuid);
    const JsonNode order{{"port", service.port},
                         {"key", service.settings["key"]},
                         {"match_id", matchId},
                         {"is_lobby", isLobby},
                         {"player",
                          {{"uuid", uuid},
                           {"id", player["id"]},
                           {"profile_name", player["profile_name"]},
                           {"avatar", player["avatar"]}}}};
    takeOrder ? takeOrder(order) : process_.Send(order);
}

}  // namespace dezaz::standin
