#pragma once

#include <functional>
#include <string>

#include "engine/json/JsonNode.h"

namespace dezaz::standin {

struct RealtimeSettings {
    // 0 takes a free port.
    int port = 0;
    // Left empty, a random one is made.
    std::string serverKey;
    // For development: matches of this size instead of the one the tickets ask for.
    int matchSize = 0;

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

    // The public profile of the player with this uuid, for the room data; null when he is not known.
    // Called on the service's thread.
    std::function<JsonNode(const std::string& uuid)> findProfile;
};

}  // namespace dezaz::standin
