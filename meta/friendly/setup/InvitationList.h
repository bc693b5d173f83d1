#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "meta/friendly/AddFriendDto.h"

namespace dezaz {
class LoadStateView;
}

namespace dezaz::meta {

class InvitationPanelItemPresenter;

// The invitations that wait, one for each inviter, and those that come while it is open.
class InvitationList final : public Component {
public:
    // The action runs when one has been accepted and the lobby opens.
    void Open(Action onJoined);

private:
    REFLECTED(InvitationList)

    void GetAllInvitations();
    void AddAllInviteItems(const std::vector<AddFriendDto>& invitations);
    void AddNewInviteItem(const AddFriendDto& invitation);
    void ShowState();

    Ref<SceneObject> invitationContent;
    Ref<LoadStateView> state;
    Template inviteItem;

    Action onJoined_;
    std::vector<Ref<InvitationPanelItemPresenter>> items_;
};

}  // namespace dezaz::meta
