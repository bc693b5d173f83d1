#include "realtime/link/RoomPlayerInfo.h"

#include "engine/json/JsonNode.h"

namespace dezaz::realtime {

JsonNode CustomMatchData::ToJson() const {
    JsonNode roles;
    if (availableRoles) {
        roles = JsonNode::Array();
        for (const classic::RoleList role : *availableRoles) roles.Add(static_cast<int>(role));
    }
    return {{"scenario", static_cast<int>(scenario)}, {"roomSize", roomSize}, {"availableRoles", roles}};
}

JsonNode RoomPlayerInfo::ToJson() const {
    const classic::ClanData clan = clanData.value_or(classic::ClanData{});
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
