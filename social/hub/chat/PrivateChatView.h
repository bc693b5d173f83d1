#pragma once

#include "social/hub/chat/CreateChatViewComponent.h"
#include "social/hub/friends/ProfileTap.h"
#include "social/hub/link/SocialRecords.h"

namespace dezaz {
class CanvasGroup;
}

namespace dezaz::data {
class OtherUserPresenter;
}

namespace dezaz::social {

class SocialChatMessageView;

// The conversation with one player: the messages of its record, and after them those that wait for the server.
class PrivateChatView final : public CreateChatViewComponent {
public:
    void Execute(const ChatUser& opponent);

private:
    REFLECTED(PrivateChatView)

    void OnDisabled() override;
    void OnSend() override;
    void Redraw();
    void BindRow(SocialChatMessageView& row, const SocketChatMessageModel& message) const;
    void OnOwnMessageFiled(const std::string& chatId, const SocketChatMessageModel& message);
    void LoadOlderPage(const std::string& offset, Callback<bool> onEnded);
    void CheckFriendship();
    void SetIsFriend(bool isFriend);
    void ShowMoreMenu();
    void ShowProfile();
    void AskForPhoneNumber();

    Ref<data::OtherUserPresenter> player;
    Ref<CanvasGroup> chatBox;
    Ref<SceneObject> notFriendNotice;
    Ref<SceneObject> emptyNotice;
    // Lies over the input for a player who may not write without a mobile number.
    Ref<SceneObject> phoneNumberGate;
    ChatUser opponent_;
    std::string id_;
    std::vector<SocketChatMessageModel> shown_;
    std::vector<SocketChatMessageModel> pending_;
    bool isFriend_ = false;
    bool hasSentMessageInChat_ = false;
    ProfileTap profileTap_;
};

}  // namespace dezaz::social
