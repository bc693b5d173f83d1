#pragma once

#include "standin/backend/World.h"

namespace dezaz::standin::clans {

// The stand-in's clans. A clan is kept as
//   {"id", "name", "clan_id", "clan_join_state", "avatar", "tag": {"id", "tag", "expiration", "has_expired"} or null,
//    "members": {id: {"id", "player", "role", "tag_state"}}, "requests": {id: {"id", "player"}}, "notices": [oldest
//    first]}
// and a reference to it holds until a clan is founded or disbanded.

inline constexpr int memberLimit = 16;
inline constexpr int emblemCount = 8;
inline constexpr int secondsPerDay = 86400;
inline constexpr int tagGraceSeconds = 7 * secondsPerDay;

// By id. Tags whose time is up expire or are released first.
JsonNode& AllClans(World& world);
// Null when the player has none.
JsonNode* ClanOf(World& world, int playerId);
const JsonNode* MembershipIn(const JsonNode& clan, int playerId);
bool IsFull(const JsonNode& clan);

JsonNode& FoundClan(World& world, int ownerId, const std::string& name, const std::string& joinState);
void Disband(World& world, JsonNode& clan);
// Ends the player's requests to all clans.
JsonNode& AddMember(World& world, JsonNode& clan, int playerId, std::string_view role = "member");
void RemoveMember(World& world, JsonNode& clan, int playerId);
void AddJoinRequest(World& world, JsonNode& clan, int playerId);

// Their ids by their letters.
JsonNode& ReleasedTags(World& world);
void GiveTag(World& world, JsonNode& clan, const std::string& letters, int seconds);
void SetTagExpiration(World& world, JsonNode& clan, std::int64_t unixSeconds);
void ReleaseTag(World& world, JsonNode& clan);
// Brings the "clan" of the members' profiles up to date, which boards and matches read.
void UpdateProfiles(World& world, const JsonNode& clan);

// Adds to the history. A party of 0 is nobody.
void AddNotice(World& world, JsonNode& clan, std::string_view type, int initiatorId, int targetId = 0,
               JsonNode metadata = {});

// Hears of every notice, after the change that it tells of; as a constant at file scope.
struct NoticeListener {
    using Hear = void (*)(World& world, const JsonNode& clan, const JsonNode& notice);
    explicit NoticeListener(Hear hear);
};

}  // namespace dezaz::standin::clans
