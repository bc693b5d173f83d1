/*
 * Writes a friendly room and its members as JSON, which also serves to compare two members.
 */
#include "realtime/link/RoomPlayerInfo.h"

#include "engine/json/JsonNode.h"

namespace dezaz::realtime {

JsonNode CustomMatchData::ToJson() const {
    JsonNode roles;
    if (availableRoles) {
        // An empty list still becomes an array, which keeps it apart from an absent one.
        roles = JsonNode::Array();
        for (const int role : *availableRoles) roles.Add(role);
    }
    return {{"scenario", static_cast<int>(scenario)}, {"roomSize", roomSize}, {"availableRoles", roles}};
}

JsonNode RoomPlayerInfo::ToJson() const {
    // A member without a clan thus equals one whose clan has id 0 and no tag or role.
    const ClanData clan = clanData.value_or(ClanData{});
    return {{"uuid", uuid},
            {"id", id},
            {"playerName", playerName},
            {"avatarId", avatarId},
            {"isHost", isHost},
            {"isPlayerReady", isPlayerReady},
            {"clanData", {{"tag", clan.tag}, {"id", clan.id}, {"role", clan.role}}}};
}

bool RoomPlayerInfo::operator==(const RoomPlayerInfo& other) const {
    return ToJson() == other.ToJson();
}

}  // namespace dezaz::realtime
