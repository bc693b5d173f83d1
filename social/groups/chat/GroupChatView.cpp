/*
 * Runs the chat of one group on the screen. Execute first shows what is kept locally, the cached
 * pictures and messages, and then asks the server for the group. Each later Refresh takes the same
 * path: the answer lands in group_, and the header and rows are drawn again from it. Notices from
 * the socket and a restored subscription also lead to Refresh, or end the membership and close the
 * input. What the player sends goes to the socket and into the list as pending.
 */
#include "social/groups/chat/GroupChatView.h"

#include "data/store/OwnPlayerId.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "server/request/ServerRequest.h"
#include "social/groups/api/GroupScreens.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/chat/GroupChatHeader.h"
#include "social/groups/chat/GroupChatMessageView.h"
#include "social/groups/profile/Popup_GroupProfile.h"
#include "social/groups/profile/SetupProfileComponent.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::social {

REFLECT(GroupChatView, Base(CreateChatViewComponent), header, roomName, AddMemberBtn, notMemberNotice, MessagePrefab,
        SystemMessagePrefab, Operation(ShowProfile))

GroupChatView* GroupChatView::Current() {
    return Scene::Find<GroupChatView>();
}

void GroupChatView::Execute(int groupId) {
    // Until the answer comes group_ has only its id and no members, so rows show neither roles nor
    // nicknames.
    group_.Id = groupId;
    // BindRow tells notices from messages by the same test. The two must agree, or a row lacks the
    // component that BindRow looks for.
    messages->templateOf = [this](int index) {
        return Shown()[index].IsNotice() ? SystemMessagePrefab : MessagePrefab;
    };
    const ChatCache& chat = GroupChats()->GetChat(ToText(groupId));
    header->LoadCachedData(groupId, chat.avatar);
    Open(*GroupChats(), chat.id);
    SocialSocket().OnGroupNotice.Connect(this, &GroupChatView::OnNotice);
    // The notices of the time without a connection never come.
    SocialSocket().OnSubscribed.Connect(this, &GroupChatView::Refresh);
    Refresh();
    // A ladder that failed to load reads as empty.
    if (GroupLevelPosition(0) < 0) LoadGroupLadder(Bind(this, [this](const GroupLadder&) { Refresh(); }));
    if (MemberLevelPosition(0) < 0) LoadMemberLadder();
}

void GroupChatView::OnBack() {
    CreateChatViewComponent::OnBack();
    RebuildGroupsTab();
}

void GroupChatView::Refresh() {
    GroupServer().RetrieveGroup(GroupId(), Bind(this, &GroupChatView::GetGroupSuccess),
                                server::IgnoringReply(Bind(this, &GroupChatView::GetGroupFail)));
}

// The members of a group that is deleted hear nothing of it.
void GroupChatView::GetGroupFail() {
    const auto onOwnGroups = [this](const std::vector<GroupData>& own) {
        if (!FindIf(own, [this](const GroupData& each) { return each.Id == GroupId(); })) EndMembership();
    };
    // A failed read alone proves nothing, as the connection may be at fault. Only a list of the
    // player's groups without this one ends the membership; if that request fails too, nothing
    // changes.
    GroupServer().MyGroups(Bind(this, onOwnGroups), {});
}

void GroupChatView::GetGroupSuccess(const GroupResponse& group) {
    // Drops an answer that comes after the chat has turned to another group or closed.
    if (group.Id != GroupId() || !IsActive()) return;
    group_ = group;
    header->Show(group);
    // RetrieveGroup has stored the role before this runs, so the button follows the new rights.
    AddMemberBtn->SetActive(ManagesOpenGroup());
    GroupChats()->SetNameAndAvatar(Id(), group.Name, group.Image);
    // Needs group_ to be set already, since BindRow hands it to each row.
    messages->Refresh();
    // A group may hide its members.
    const int ownId = data::OwnPlayerId();
    if (!group.Members.empty() && !group.FindMember(ownId)) EndMembership();
}

void GroupChatView::EndMembership() {
    // A notice and an answer can both end the membership; the second finds the notice shown and
    // does nothing.
    if (notMemberNotice->IsActiveSelf()) return;
    chatBox->SetActive(false);
    notMemberNotice->SetActive(true);
    // The profile over the chat still offers what only members can do.
    SetupProfileComponent::ShowChange();
}

void GroupChatView::OnNotice(const SocketGroupMessageModel& notice) {
    // Notices of the player's other groups arrive here as well.
    if (notice.GroupId != Id()) return;
    if (notice.endsMembership) return EndMembership();
    // Every notice tells of other members or a fuller level bar. The player's own gift asks for itself.
    if (!notice.IsMine()) Refresh();
}

void GroupChatView::ShowHeader(const ChatCache& chat) {
    roomName->SetText(chat.name);
}

void GroupChatView::BindRow(SceneObject& row, const SocketChatMessageModel& message) {
    if (message.IsNotice()) return row.GetComponentInChildren<Label>()->SetText(message.message);
    row.GetComponent<GroupChatMessageView>()->Setup(message, group_);
}

void GroupChatView::FetchOlderPage(const std::string& offset, OnPage onPage, Action onFail) {
    // Asks for one chunk that ends before the offset. The page comes oldest first and is passed on
    // in that order.
    GroupServer().ListChats(
        {Id(), ChatCache::chunkSize, offset},
        [onPage](const ChatHistoryModelGroup& page) { onPage(page.chatMessages); }, onFail);
}

void GroupChatView::OnSend() {
    if (inputField->Text().empty()) return;
    Send(inputField->Text());
    // Cleared only after Send has used the text.
    inputField->SetText("");
}

void GroupChatView::OnSendSticker(const std::string& stickerId) {
    Send(StickerText(stickerId));
}

// The row is added without waiting for the server. Its type is read from the text itself, so a
// sticker needs no flag: StickerText wraps the id and StickerIdIn recognises it here.
void GroupChatView::Send(const std::string& text) {
    SocialSocket().Emit("chat", {{"message", text}, {"room", Id()}});
    AddPending(text, StickerIdIn(text) ? messageType::Sticker : messageType::Chat);
}

void GroupChatView::ShowProfile() {
    // No id is handed over; the open group must have been set before.
    foundation::Popups().OpenPopup<Popup_GroupProfile>();
}

}  // namespace dezaz::social
