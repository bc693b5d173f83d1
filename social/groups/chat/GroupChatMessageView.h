#pragma once

#include "data/chat/BaseChatMessageView.h"
#include "social/hub/link/SocketChatMessageModel.h"

namespace dezaz::social {

struct GroupResponse;
class GroupStickerContent;

// A member's text, sticker or donation.
class GroupChatMessageView final : public data::BaseChatMessageView {
public:
    // The group gives the sender's role and nickname, once it has members.
    void Setup(const SocketChatMessageModel& message, const GroupResponse& group);

private:
    REFLECTED(GroupChatMessageView)

    void ShowSender(const GroupResponse& group);
    void ShowMenu();

    Ref<SceneObject> conflict;
    Ref<SceneObject> reportBtn;
    Ref<SceneObject> avatarFrame;
    Ref<Image> avatar;
    Ref<SceneObject> senderLine;
    Ref<Label> playerName;
    Ref<Label> AdminText;
    Ref<Label> Nickname;
    Ref<GroupStickerContent> stickerItem;
    Ref<Image> gift;
    int groupId_ = 0;
};

}  // namespace dezaz::social
