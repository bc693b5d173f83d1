#pragma once

#include "engine/templates/Template.h"
#include "social/groups/api/GroupResponse.h"
#include "social/hub/chat/CreateChatViewComponent.h"

namespace dezaz {
class Label;
}

namespace dezaz::social {

class GroupChatHeader;
struct SocketGroupMessageModel;

// The chat of one group, which is the open group while it shows.
class GroupChatView final : public CreateChatViewComponent {
public:
    // Null when none is on the screen.
    static GroupChatView* Current();

    void Execute(int groupId);
    int GroupId() const { return group_.Id; }
    // Reads the group again, for the header and the members' roles and nicknames.
    void Refresh();
    void OnSendSticker(const std::string& stickerId);
    void OnBack() override;

private:
    REFLECTED(GroupChatView)

    void OnSend() override;
    void ShowHeader(const ChatCache& chat) override;
    void BindRow(SceneObject& row, const SocketChatMessageModel& message) override;
    void FetchOlderPage(const std::string& offset, OnPage onPage, Action onFail) override;
    void Send(const std::string& text);
    void GetGroupSuccess(const GroupResponse& group);
    void GetGroupFail();
    void OnNotice(const SocketGroupMessageModel& notice);
    void EndMembership();
    void ShowProfile();

    Ref<GroupChatHeader> header;
    Ref<Label> roomName;
    Ref<SceneObject> AddMemberBtn;
    Ref<SceneObject> notMemberNotice;
    Template MessagePrefab;
    Template SystemMessagePrefab;
    // Only its id until the server has answered.
    GroupResponse group_;
};

}  // namespace dezaz::social
