/*
 * Merges and looks up records of the GameModel by linear search or map lookup, without touching
 * the model itself.
 */
#include "match/bootstrap/GameStateAttributes.h"

#include <algorithm>

namespace dezaz::match {

void MyTeammatesAttribute::SetTeammates(const std::vector<PlayerRoleDto>& teammates) {
    for (const PlayerRoleDto& teammate : teammates) {
        const auto known = std::ranges::find(teammates_, teammate.PlayerId, &PlayerRoleDto::PlayerId);
        if (known == teammates_.end()) {
            // Merging never drops anyone: with 2 and 5 known, a list of 5 and 7 leaves 2, 5 and 7.
            teammates_.push_back(teammate);
        } else {
            *known = teammate;
        }
    }
}

const PlayerVisualAttributes* PlayerVisualAttributesContainer::Find(int logicalId) const {
    const auto found = PlayersAttributes.find(logicalId);
    // The pointer leads into the map and holds until that player's entry is erased.
    return found == PlayersAttributes.end() ? nullptr : &found->second;
}

std::vector<RoleType> MatchAvailableRolesAttribute::DistinctRoles() const {
    std::vector<RoleType> distinct;
    for (const RoleType& role : Roles) {
        if (std::ranges::find(distinct, role) == distinct.end()) distinct.push_back(role);
    }
    return distinct;
}

}  // namespace dezaz::match
