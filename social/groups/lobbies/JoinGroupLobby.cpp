/*
 * Sends the player into a group lobby as a guest, asking for consent first when the cost is
 * shared. The join flow gets the lobby's id and a callback that opens the lobby popup.
 */
#include "social/groups/lobbies/JoinGroupLobby.h"

#include "data/services/messages/Popup_Message.h"
#include "meta/friendly/FriendlyMatchJoinFlowHandlerService.h"
#include "meta/friendly/Popup_Lobby.h"
#include "social/groups/api/GroupLobby.h"
#include "social/groups/api/GroupStaticTexts.h"

namespace dezaz::social {

void JoinGroupLobby(const GroupLobby& lobby) {
    using meta::SetupLobby;
    // Owner and id are copied, since the caller's lobby may be gone when the player answers.
    const auto open = [owner = lobby.owner] {
        meta::Popup_Lobby::OpenAsGuest(SetupLobby::Group, owner.profileName, owner.avatarId);
    };
    const auto join = [id = lobby.id, open] { meta::FriendlyFlow().TryJoinALobby(SetupLobby::Group, id, open, {}); };
    if (!lobby.shared) return join();
    using namespace GroupStaticTexts;
    // Only the confirming button runs the join; closing does nothing.
    data::OpenBlockingMessagePopup().Setup("", FriendlyMatchIsDangiDongi, OkeOke, Close, join, [] {});
}

}  // namespace dezaz::social
