/*
 * Gives group code three entry points: rebuild the groups tab, close and forget one group's chat,
 * and refresh the chat view, the last doing nothing when none is open.
 */
#include "social/groups/api/GroupScreens.h"

#include "social/groups/chat/GroupChatView.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/tabs/CreateTabComponent.h"

namespace dezaz::social {

void RebuildGroupsTab(Callback<bool> onEnded) {
    CreateTabComponent::Rebuild(Identifiers::CreateTab::Groups,
                                {.CreateFriendTabEnded = std::move(onEnded), .FollowsAChange = true});
}

void ForgetGroup(int groupId) {
    // A view of another group stays open.
    if (auto* chat = GroupChatView::Current(); chat && chat->GroupId() == groupId) chat->OnBack();
    if (GroupManager* chats = GroupChats()) chats->Forget(groupId);
}

void RefreshGroupChat() {
    if (auto* chat = GroupChatView::Current()) chat->Refresh();
}

}  // namespace dezaz::social
