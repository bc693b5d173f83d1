#pragma once

#include <optional>
#include <string>

#include "engine/json/JsonNode.h"

namespace dezaz {

// A packet of Socket.IO protocol 5: its type's digit, "/namespace," unless it is the main one, an id, JSON.
struct SocketIoPacket {
    enum class Type { Connect, Disconnect, Event, Acknowledgement, ConnectError };

    // Absent for what is malformed, and for packets with binary attachments.
    static std::optional<SocketIoPacket> Parse(std::string_view text);
    std::string Dump() const;

    Type type = Type::Event;
    std::string space = "/";
    std::optional<std::int64_t> id;
    JsonNode data;
};

}  // namespace dezaz
