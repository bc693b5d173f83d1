/*
 * Maps a role to the actions offered to it: founding and joining to players without a clan,
 * leaving to its members, three kinds to nobody, and the rest to the leader. A new kind therefore
 * falls to the leader unless it gets a case of its own.
 */
#include "social/clans/rules/ClanAction.h"

namespace dezaz::social::clans {

bool CanDoAction(ClanRole role, ClanActionKind action) {
    using enum ClanActionKind;
    switch (action) {
        case CreateClan:
        case JoinClan: return role == ClanRole::NoneRole;
        case LeaveClan: return role != ClanRole::NoneRole;
        case RenewTag:
        case TagExpired:
        case OwnershipTransferred: return false;
        default: return role == ClanRole::Leader;
    }
}

}  // namespace dezaz::social::clans
