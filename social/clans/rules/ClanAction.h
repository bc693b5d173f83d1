#pragma once

#include "social/clans/rules/Clan.h"

namespace dezaz::social::clans {

enum class ClanActionKind {
    CreateClan,
    JoinClan,
    LeaveClan,
    DeleteClan,
    EditClanName,
    ChangeMemberAdditionPolicy,
    EditCosmetic,
    KickMember,
    PromoteMember,
    AcceptJoinRequest,
    DeclineJoinRequest,
    SubmitTag,
    ExtendTag,
    RenewTag,
    RelinquishTag,
    TagExpired,
    OwnershipTransferred,
};

// One entry of a clan's history.
struct ClanAction {
    int id = 0;
    ClanActionKind kind = ClanActionKind::TagExpired;
    DateTime time;
    std::optional<ClanPlayer> actor;
    std::optional<ClanPlayer> target;
    TimeSpan extendDuration;
};

// Decides what the screens offer. Whether an action goes through is for the server to say.
bool CanDoAction(ClanRole role, ClanActionKind action);

}  // namespace dezaz::social::clans
