#pragma once

#include <cstdint>
#include <string>

#include "engine/json/JsonNode.h"
#include "realtime/client/Protocol.h"

namespace dezaz::standin {

// A signed-in user on one connection.
struct Peer {
    std::uint64_t connection = 0;
    std::string userId;
    std::string username;

    std::string Uuid() const { return std::string(realtime::PlayerUuidOf(username)); }
    JsonNode Presence() const { return {{"user_id", userId}, {"username", username}}; }
};

// How the service's parts reach the network.
class PeerLink {
public:
    virtual ~PeerLink() = default;
    virtual void Send(std::uint64_t connection, const std::string& frame) = 0;
    virtual void Cut(std::uint64_t connection) = 0;
};

}  // namespace dezaz::standin
