/*
 * Builds the list of a member's permitted actions from a common base plus what his standing adds,
 * and answers questions by searching that list.
 */
#include "rooms/domain/RoomAccessProfile.h"

#include <algorithm>

namespace dezaz::rooms {

RoomAccessProfile RoomAccessProfile::Create(RoleType role, bool isOwner) {
    using enum RoomActionType;
    std::vector actions = {ToggleMicrophone, ReportUser, SendFriendRequest, ViewUserProfile, ReportRoom};
    const auto allow = [&actions](std::initializer_list<RoomActionType> more) { actions.insert(actions.end(), more); };
    // Only a spectator who is not the owner goes without these.
    if (isOwner || role != RoleType::Spectator) allow({Like, Dislike, SendSticker, SendEmote});
    if (isOwner) {
        // The owner's list has no LeaveRoom or LeaveTable; he has DeleteRoom and
        // TransferOwnership.
        allow({ReadyForGame, PayGameFee, ShowJoinTableRequests, Settings, DeleteRoom, KickPlayer, BanPlayer,
               PromoteToGod, DemoteFromGod, TransferOwnership, InviteToRoomViaDeepLink, InviteToTable, KickFromTable});
    } else if (role == RoleType::Spectator) {
        allow({LeaveRoom, RequestToJoinTable, InviteToRoomViaDeepLink, Settings});
    } else {
        allow({LeaveRoom, LeaveTable, ReadyForGame, PayGameFee, InviteToRoomViaDeepLink, Settings});
    }
    return {role, std::move(actions)};
}

bool RoomAccessProfile::Can(RoomActionType action) const {
    // An action not listed is refused, so a new one must be added above.
    return std::find(AllowedActions.begin(), AllowedActions.end(), action) != AllowedActions.end();
}

}  // namespace dezaz::rooms
