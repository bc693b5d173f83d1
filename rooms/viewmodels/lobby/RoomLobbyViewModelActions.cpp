/*
 * Works out what the local player may do and carries out the action he picks. His effective role
 * and his ownership together give the permission. RequestAction then starts the lobby's own work,
 * passes a like or dislike to the reactions, or emits a signal for what lies outside the lobby.
 */
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "rooms/viewmodels/lobby/RoomLobbyViewModel.h"

namespace dezaz::rooms {

RoleType RoomLobbyViewModel::GetEffectiveLocalUiRole() const {
    if (IsLocalOwner() || members_.PlaceOf(localPlayerUuid_) != LobbyPlace::Spectator) return RoleType::Player;
    // Before the first table record nobody's place is known, so the role he entered with stands
    // in. Afterwards a player without a place is a spectator, whatever he was at entry.
    return appliedRecord_ == 0 ? roleAtEntry_ : RoleType::Spectator;
}

bool RoomLobbyViewModel::HasActionPermission(RoomActionType action) const {
    return RoomAccessProfile::Create(GetEffectiveLocalUiRole(), IsLocalOwner()).Can(action);
}

bool RoomLobbyViewModel::IsActionVisible(RoomActionType action) const {
    return HasActionPermission(action) && (action != RoomActionType::InviteToRoomViaDeepLink || canInviteViaDeepLink_);
}

void RoomLobbyViewModel::RequestAction(RoomActionType action) {
    if (HasEnded()) return;
    using enum RoomActionType;
    // The Tasks started here are not waited for, so failures have to be shown by the methods
    // themselves.
    switch (action) {
        case ReadyForGame: ToggleReadyState(); break;
        case PayGameFee: HandlePayGameFeeAsync(); break;
        case RequestToJoinTable: SubmitTableJoinRequest(); break;
        case Like: reactions_.SendLikeReaction(); break;
        case Dislike: reactions_.SendDislikeReaction(); break;
        case SendSticker: ShowStickerPanelRequested.Emit(); break;
        case TransferOwnership: TryTransferOwnershipRequested.Emit(); break;
        case ToggleMicrophone: ToggleLocalMicrophoneRequested.Emit(); break;
        case ShowJoinTableRequests: OpenRoomRequestsRequested.Emit(); break;
        case InviteToRoomViaDeepLink: ShareInviteRequested.Emit(); break;
        case Settings: ShowRoomSettingsRequested.Emit(); break;
        default: Log::Warning("[RoomLobbyViewModel] No handler for action: {}", static_cast<int>(action));
    }
}

}  // namespace dezaz::rooms
