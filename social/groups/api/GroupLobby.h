#pragma once

#include <string>

#include "social/hub/link/SocialRecords.h"

namespace dezaz::social {

// A private match that a member hosts, before its start or while it runs.
struct GroupLobby {
    // From the lobby itself, or from a reply that holds it as "lobby".
    static GroupLobby Read(const JsonNode& reply);

    int id = 0;
    std::string uuid;
    int visibility = 0;
    std::string link;
    bool shared = false;
    std::string created_at;
    int match_type = 0;
    ChatUser owner;
    int group = 0;
    std::string name;
    // Its match has begun.
    bool ActiveLobby = false;
};

}  // namespace dezaz::social
