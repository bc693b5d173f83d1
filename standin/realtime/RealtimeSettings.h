#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/json/JsonNode.h"
#include "standin/realtime/AgentSource.h"
#include "standin/realtime/RealtimeErrands.h"

namespace dezaz::standin {

class HostedMatch;

// Without a game master.
inline constexpr int classicTableSize = 11;

struct RealtimeSettings {
    // 0 takes a free port.
    int port = 0;
    // Left empty, a random one is made.
    std::string serverKey;
    // For development: matches of this size instead of the one the tickets ask for.
    int matchSize = 0;
    // Tickets for this match type need a game master.
    int gameMasterMatchType = 2;

    // Clients expect the room data six seconds after their own join.
    double joinSeconds = 5;
    double readySeconds = 60;
    double probeSeconds = 5;
    double probeAnswerSeconds = 15;
    // How long a match waits for a return once everybody is gone.
    double abandonedSeconds = 120;
    double matchSeconds = 3 * 3600;
    double lobbySeconds = 30 * 60;
    double gameMasterWaitSeconds = 180;
    // How long a search waits for people before agents take the other seats.
    double fillSeconds = 6;

    // The public profile of the player with this uuid, for the room data; null when he is not known.
    // Called on the service's thread.
    std::function<JsonNode(const std::string& uuid)> findProfile;
    // A match has entered a phase, or somebody has come or gone. On the same thread.
    std::function<void(HostedMatch&)> onMatchChanged;
    // Without it a search waits for people alone.
    std::shared_ptr<AgentSource> agents;
    // It must outlive the service.
    RealtimeErrands* errands = nullptr;
};

}  // namespace dezaz::standin
