#pragma once

#include "standin/backend/World.h"

namespace dezaz::standin::clans {

// What ClanBook keeps, as clients read it.
JsonNode EmblemToWire(const World& world, int emblem);
JsonNode InventoryToWire(const World& world, const JsonNode& clan);
int InventoryEntryId(const JsonNode& clan, int emblem);
JsonNode TagToWire(const JsonNode& tag);
JsonNode MemberToWire(World& world, const JsonNode& member);
JsonNode NoticeToWire(World& world, JsonNode notice);
// A row counts the members that the whole record lists.
JsonNode ClanRowToWire(const World& world, const JsonNode& clan);
JsonNode ClanToWire(World& world, const JsonNode& clan);

}  // namespace dezaz::standin::clans
