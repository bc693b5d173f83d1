#pragma once

#include <span>

#include "engine/json/JsonNode.h"
#include "social/groups/standin/GroupTerms.h"

// The records of GroupBook as the client reads them.
namespace dezaz::standin {

class World;

// A position in groupLevels.
int GroupLevelOf(const JsonNode& group);
bool IsFull(const JsonNode& group);
bool OwnsAsset(const JsonNode& group, int assetId);

// An outsider sees neither the wallet nor hidden members.
JsonNode WireGroup(World& world, const JsonNode& group, int viewerId);
// Null beyond the ladder's end.
JsonNode WireLevel(World& world, std::span<const GroupLevelTerms> ladder, int position);
JsonNode WireGroupType();
JsonNode WireAsset(int assetId);
JsonNode WireInventory(const JsonNode& group);
JsonNode WireDonation(int packageId);

// The short forms of the socket's events.
JsonNode EventUser(World& world, int playerId);
JsonNode EventGroup(const JsonNode& group);

}  // namespace dezaz::standin
