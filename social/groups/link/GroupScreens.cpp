/*
 * Rebuilds the groups tab through the shared tab component, handing it the caller's end callback
 * and marking the rebuild as one that follows a change.
 */
#include "social/groups/api/GroupScreens.h"

#include "social/hub/tabs/CreateTabComponent.h"

namespace dezaz::social {

void RebuildGroupsTab(Callback<bool> onEnded) {
    CreateTabComponent::Rebuild(Identifiers::CreateTab::Groups,
                                {.CreateFriendTabEnded = std::move(onEnded), .FollowsAChange = true});
}

void ForgetGroup(int) {}

void RefreshGroupChat() {}

}  // namespace dezaz::social
