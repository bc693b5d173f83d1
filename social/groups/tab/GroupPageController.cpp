/*
 * Runs the groups page: it waits for the socket to be identified, keeps the tab in step with the
 * group list, and opens a group's chat. Opening goes through the loading overlay and a fetch of
 * messages to CreateChatView, which checks the group and the page before it shows anything.
 */
#include "social/groups/tab/GroupPageController.h"

#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "social/groups/api/GroupScreens.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/chat/GroupChatView.h"
#include "social/hub/chat/InitializeChatListComponent.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/link/SocketIOManager.h"
#include "social/hub/page/SocialPageController.h"
#include "social/hub/tabs/SocialTabList.h"

namespace dezaz::social {

REFLECT(GroupPageController, Base(Component), initializeChatList, groups, downContainer)

void GroupPageController::OnStart() {
    downContainer->SetActive(false);
    SocketIOManager& socket = SocialSocket();
    socket.OnIdentified.Connect(this, &GroupPageController::OnSocketIdentified);
    // From then on a room's messages come by themselves; what was written before has to be fetched.
    socket.OnJoinRoom.Connect(this, [this] { initializeChatList->Execute(); });
    socket.OnGroupRequestAccepted.Connect(this, [](const GroupMembershipEvent&) { RebuildGroupsTab(); });
    // The chats may exist before this page starts, and then the signal may already have passed.
    if (GroupChats()) OnSocketIdentified();
}

void GroupPageController::OnSocketIdentified() {
    downContainer->SetActive(true);
    // If the signal comes again, this keeps a second ReloadGroups from being connected.
    GroupChats()->Changed.Disconnect(this);
    GroupChats()->Changed.Connect(this, &GroupPageController::ReloadGroups);
    if (groups->IsActive()) RebuildGroupsTab();
}

void GroupPageController::ReloadGroups() {
    // Closing the chat rebuilds the tab that it covers.
    if (GroupChats()->currentChatView.empty()) groups->Redraw();
}

void GroupPageController::OpenGroup(int groupId) {
    const Action show = Bind(this, [=, this] { CreateChatView(groupId); });
    data::Overlay().StartShowingLoadingOverlay();
    initializeChatList->Execute({groupId, data::AfterOverlay(show), data::AfterOverlay()});
}

void GroupPageController::CreateChatView(int groupId) {
    // While the messages loaded, the group may have gone or the page lost its focus; neither case
    // opens a chat.
    if (!GroupChats()->Find(ToText(groupId))) return RebuildGroupsTab();
    auto* page = GetObject().GetComponentInParent<SocialPageController>();
    if (!page->IsFocused()) return;
    // Older chats close before the new one is recorded and created.
    page->CloseChats();
    SetOpenGroup(groupId);
    Instantiate<GroupChatView>(GetObject())->Execute(groupId);
}

}  // namespace dezaz::social
