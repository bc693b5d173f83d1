/*
 * Fills the list of invitations from two sources, a fetched list and live socket events. Both end
 * in AddNewInviteItem, which updates an inviter's open item or makes a new one, and ShowState
 * tells the state view how many there are.
 */
#include "meta/friendly/setup/InvitationList.h"

#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "meta/friendly/FriendlyMatchMetaManager.h"
#include "meta/friendly/setup/InvitationPanelItemPresenter.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::meta {

REFLECT(InvitationList, invitationContent, state, inviteItem, Operation(GetAllInvitations))

void InvitationList::Open(Action onJoined) {
    onJoined_ = std::move(onJoined);
    SetActive(true);
    social::SocialSocket().Emit("invitations", "");
    social::SocialSocket().OnFriendlyMatchInvited.Connect(this, [this](const social::FriendlyInvitation& invitation) {
        const social::ChatUser& owner = invitation.owner;
        AddNewInviteItem(
            {invitation.id, invitation.lobby, invitation.isShared, owner.id, owner.profileName, owner.avatarId});
    });
    // A new identification fetches the list again, for what came while the socket was away.
    social::SocialSocket().OnIdentified.Connect(this, &InvitationList::GetAllInvitations);
    GetAllInvitations();
}

void InvitationList::GetAllInvitations() {
    const auto showFailure = [this] {
        // A failed fetch hides nothing that is already listed.
        if (items_.empty()) state->ShowFailed();
    };
    FriendlyLists().GetAllInvitationItemsRequest(Bind(this, &InvitationList::AddAllInviteItems),
                                                 Bind(this, showFailure));
}

void InvitationList::AddAllInviteItems(const std::vector<AddFriendDto>& invitations) {
    for (const AddFriendDto& invitation : invitations) AddNewInviteItem(invitation);
    // Needed for an empty reply, which never gets to AddNewInviteItem.
    ShowState();
}

void InvitationList::AddNewInviteItem(const AddFriendDto& invitation) {
    for (const auto& item : items_) {
        // A second invitation from the same inviter takes over the open item with its newer id. An
        // answered item is shrinking away and is not reused.
        if (item->IsOpenInvitationOf(invitation.Id)) return item->FillData(invitation);
    }
    auto* item = Instantiate<InvitationPanelItemPresenter>(inviteItem, invitationContent);
    item->FillData(invitation);
    item->onJoined = onJoined_;
    item->onRemoved = Bind(this, [this, item] {
        std::erase(items_, item);
        ShowState();
    });
    items_.push_back(item);
    ShowState();
}

void InvitationList::ShowState() {
    state->ShowLoaded(items_.size());
}

}  // namespace dezaz::meta
