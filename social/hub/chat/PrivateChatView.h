#pragma once

#include "social/hub/chat/CreateChatViewComponent.h"
#include "social/hub/friends/ProfileTap.h"
#include "social/hub/link/SocialRecords.h"

namespace dezaz::data {
class OtherUserPresenter;
}

namespace dezaz::social {

// The conversation with one player.
class PrivateChatView final : public CreateChatViewComponent {
public:
    void Execute(const ChatUser& opponent);

private:
    REFLECTED(PrivateChatView)

    void OnDisabled() override;
    void OnSend() override;
    void ShowHeader(const ChatCache& chat) override;
    void BindRow(SceneObject& row, const SocketChatMessageModel& message) override;
    void FetchOlderPage(const std::string& offset, OnPage onPage, Action onFail) override;
    void CheckFriendship();
    void SetIsFriend(bool isFriend);
    void ShowMoreMenu();
    void ShowProfile();
    void AskForPhoneNumber();

    Ref<data::OtherUserPresenter> player;
    Ref<SceneObject> notFriendNotice;
    // Lies over the input for a player who may not write without a mobile number.
    Ref<SceneObject> phoneNumberGate;
    ChatUser opponent_;
    bool isFriend_ = false;
    bool hasSentMessageInChat_ = false;
    ProfileTap profileTap_;
};

}  // namespace dezaz::social
