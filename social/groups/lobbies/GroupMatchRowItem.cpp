/*
 * Draws one lobby as a row and joins it on request. Setup fills the row and keeps the lobby, and
 * the join operation later closes the surrounding popup and passes that lobby to JoinGroupLobby.
 */
#include "social/groups/lobbies/GroupMatchRowItem.h"

#include "data/items/ItemPresentationData.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/BasePopup.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/lobbies/JoinGroupLobby.h"

namespace dezaz::social {

REFLECT(GroupMatchRowItem, Base(Component), ownerAvatar, ownerName, lobbyCostStats, joinBtn, spectateBtn, fullRoom,
        Operation(JoinLobbyInGroupMatch))

void GroupMatchRowItem::Setup(const GroupLobby& lobby, Identifiers::GroupMatchRowItemStatus status) {
    using enum Identifiers::GroupMatchRowItemStatus;
    // Kept because the join operation takes no argument and runs long after Setup has returned.
    lobby_ = lobby;
    ownerAvatar->SetSprite(data::ItemPresentationData::OfAvatar(lobby.owner.avatarId).sprite);
    ownerName->SetText(lobby.owner.profileName);
    lobbyCostStats->SetText(lobby.shared ? "با پرداخت هزینه" : GroupStaticTexts::Free);
    // Each part is switched on or off explicitly, so a reused row shows nothing of its last lobby.
    joinBtn->SetActive(status == JoinLobby);
    spectateBtn->SetActive(status == Spectate);
    fullRoom->SetActive(status == LobbyIsFull);
}

void GroupMatchRowItem::JoinLobbyInGroupMatch() {
    // The row must sit somewhere below a BasePopup, as the result is used unchecked. The popup is
    // dismissed before the join flow opens anything of its own.
    GetObject().GetComponentInParent<foundation::BasePopup>()->Dismiss();
    JoinGroupLobby(lobby_);
}

}  // namespace dezaz::social
