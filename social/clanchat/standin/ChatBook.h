#pragma once

#include "standin/backend/World.h"

namespace dezaz::standin::clanchat {

// The stand-in's clan chats. A clan's messages and notices lie in one object, oldest first, each under the id that
// clients use as a cursor. They are kept as they go on the wire, but with players as their ids; a deleted message
// keeps its place.

inline constexpr char socketSpace[] = "/clan";

JsonNode& ChatOf(World& world, const JsonNode& clan);
JsonNode EntryToWire(World& world, JsonNode entry);

// Stores a "message_type" with its "message", "metadata" and "client_sent_time", and tells the clan's room.
JsonNode& PostMessage(World& world, const JsonNode& clan, int senderId, const JsonNode& body);
JsonNode& PostText(World& world, const JsonNode& clan, int senderId, std::string_view text, DateTime sentAt);
void Announce(World& world, const JsonNode& clan, std::string_view event, const JsonNode& message);

}  // namespace dezaz::standin::clanchat
