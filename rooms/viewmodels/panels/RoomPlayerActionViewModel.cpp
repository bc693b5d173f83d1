/*
 * Builds the list of actions that the menu offers for one member. Unless the local player is the
 * owner, his role's access profile decides and the other flags are ignored; for the owner the list
 * is put together from the flags.
 */
#include "rooms/viewmodels/panels/RoomPlayerActionViewModel.h"

#include "rooms/domain/RoomAccessProfile.h"

namespace dezaz::rooms {
namespace {

std::vector<RoomActionType> GetAllowedActions(const RoomPlayerActionViewModel::Flags& flags) {
    using enum RoomActionType;
    if (!flags.isOwner) return RoomAccessProfile::Create(flags.role, false).AllowedActions;

    std::vector<RoomActionType> actions;
    // The member on the game master's seat can be taken off it even when canPromoteToGod is false.
    if (flags.isGod || flags.canPromoteToGod) actions.push_back(flags.isGod ? DemoteFromGod : PromoteToGod);
    if (flags.onlyGodActions) return actions;
    actions.insert(actions.end(), {KickPlayer, BanPlayer, ViewUserProfile, ReportUser});
    const bool hasSeat = flags.isGod || flags.isAtTable;
    if (hasSeat || flags.allowInviteToTable) actions.push_back(hasSeat ? KickFromTable : InviteToTable);
    if (flags.allowTransferOwnership) actions.push_back(TransferOwnership);
    return actions;
}

}  // namespace

RoomPlayerActionViewModel::RoomPlayerActionViewModel(std::string title, const Flags& flags,
                                                     Callback<RoomActionType> handler)
    : RoomPlayerActionViewModel(std::move(title), GetAllowedActions(flags), std::move(handler)) {}

}  // namespace dezaz::rooms
