#pragma once

#include "engine/json/JsonNode.h"
#include "rooms/domain/RoomSummary.h"

// These throw for a record of the wrong shape.
namespace dezaz::rooms {

// Ids come as texts and as numbers. Empty for anything else.
std::string TextOf(const JsonNode& value);
RoomSummary ReadRoomPayload(const JsonNode& room);
// Its "room", if any, with the changes of its "metadata" on top.
RoomSummary ReadRoomChange(const JsonNode& change);

}  // namespace dezaz::rooms
