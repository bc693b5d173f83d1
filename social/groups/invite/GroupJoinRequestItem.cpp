/*
 * Shows one player who asks to join a group and sends the accept or decline to the server. setup
 * must come first, since both answers use the group, player and callbacks it stores.
 */
#include "social/groups/invite/GroupJoinRequestItem.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/user/presenters/OtherUserPresenter.h"
#include "engine/reflect/Reflect.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/hub/tabs/AcceptIgnoreButtons.h"

namespace dezaz::social {

REFLECT(GroupJoinRequestItem, Base(Component), player, acceptReject, Operation(Accept), Operation(Ignore))

void GroupJoinRequestItem::setup(int groupId, const ChatUser& asker, Action onAnswered, Action onFailed) {
    // A row can be set up again for the same player, and then its buttons keep their state. Only
    // another player's id resets them.
    if (std::exchange(requestId_, asker.id) != asker.id) acceptReject->Reset();
    groupId_ = groupId;
    onAnswered_ = std::move(onAnswered);
    // Both answers share this handler, which reports the failure before the owner's own callback
    // runs.
    onFailed_ = [onFailed = std::move(onFailed)] {
        FailToAnswerRequest();
        Call(onFailed);
    };
    player->Present(data::OtherUserLook{asker.id, asker.profileName, asker.avatarId, asker.profileTheme});
}

void GroupJoinRequestItem::Accept() {
    acceptReject->BeginAnswer();
    GroupServer().AcceptGroupjoinRequest(groupId_, requestId_, data::AfterOverlay(onAnswered_), onFailed_);
}

void GroupJoinRequestItem::Ignore() {
    acceptReject->BeginAnswer();
    GroupServer().DeclineGroupjoinRequest(groupId_, requestId_, data::AfterOverlay(onAnswered_), onFailed_);
}

}  // namespace dezaz::social
