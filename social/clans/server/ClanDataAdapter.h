#pragma once

#include "engine/json/JsonNode.h"
#include "social/clans/rules/ClanTerms.h"

namespace dezaz::social::clans {

// The backend's records as the feature's own. What is missing reads as nothing; a clan or a tag without an id throws.
ClanPlayer CreatePlayer(const JsonNode& player);
Member CreateMember(const JsonNode& entry);
ClanJoinRequest CreateJoinRequest(const JsonNode& request);
ClanTag CreateTag(const JsonNode& tag);
// Also from the row of a list, whose "members" is a count.
Clan CreateClan(const JsonNode& clan);

// None for an asset of another kind.
std::optional<ClanAvatarAsset> CreateClanAsset(const JsonNode& asset);
// The selected avatar of an inventory, or else its first.
ClanAvatarAsset ShownAvatarOf(const JsonNode& inventory);

std::string_view JoinStateOf(ClanMemberAdditionPolicy policy);
std::optional<int> ExtractNextPageNumber(std::string_view nextLink);

void ApplyConfiguration(const JsonNode& configuration, ClanTerms& terms);
void ApplyClanTypes(const JsonNode& clanTypes, ClanTerms& terms);
void ApplyTagTypes(const JsonNode& page, ClanTerms& terms);
std::optional<TagExtension> FirstExtensionOf(const JsonNode& page);

}  // namespace dezaz::social::clans
