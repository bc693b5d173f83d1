#pragma once

#include <map>

#include "rooms/domain/RoomEvents.h"

namespace dezaz::rooms {

// Turns what the room server sends into typed events.
class RoomEventReader {
public:
    explicit RoomEventReader(const RoomEvents& events) : events_(events) {}

    static std::vector<std::string> EventNames();
    // One that cannot be read is logged and dropped.
    void Read(std::string_view name, const JsonNode& payload);
    // The server announces a match twice. After this, the same match counts again.
    void ResetMatchMadeHandling() { handledMatchMadeKey_.clear(); }

private:
    // Reads the payload, and returns what tells the listeners. Throws for a payload that lacks something.
    using Handler = std::function<Action(RoomEventReader& reader, const JsonNode& payload)>;

    static const std::map<std::string_view, Handler>& Handlers();
    Action ReadMatchMade(const JsonNode& payload);
    Action ReadRoomUpdated(const JsonNode& payload) const;

    const RoomEvents& events_;
    std::string handledMatchMadeKey_;
};

}  // namespace dezaz::rooms
