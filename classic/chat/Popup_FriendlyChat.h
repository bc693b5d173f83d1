#pragma once

#include <deque>

#include "classic/model/Enums.h"
#include "foundation/ui/BasePopup.h"
#include "social/hub/api/InMatchChat.h"

namespace dezaz {
class Label;
class ScrollView;
class TextInput;
}  // namespace dezaz

namespace dezaz::classic {

class MessagePresenter;

struct ChatSetup {
    social::ChatMode mode = social::ChatMode::AfterMatch;
    // Of the chat's whole time.
    int spentTime = 0;
    int myLogicalId = nobody;
    RoleList myRole = RoleList::Default;
    // The backend's id of the player in a seat. The messages of one who has none cannot be reported.
    std::function<std::optional<int>(int)> serverIdOf;
    social::ChatRelay relay;
};

// The chat of a match's players. When its time is up the client goes back to the menu.
class Popup_FriendlyChat final : public foundation::BasePopup {
public:
    void Setup(ChatSetup setup);
    // What a host relays.
    void GetMessageGroup(const social::ChatMessage& message) { chatManager->OnChatMessageReceived(message); }
    void GetChatHistory(const std::vector<social::ChatMessage>& history) {
        chatManager->OnChatHistoryReceived(history);
    }

private:
    REFLECTED(Popup_FriendlyChat)

    Routine CountDown();
    void SendNewMessage();
    void GoToTopOfPage();
    void OnHistoryFetched(const std::vector<social::ChatMessage>& history);
    void OnMessageFetched(const social::ChatMessage& message);
    Routine ShowQueuedMessages();
    MessagePresenter& AddRow(const social::ChatMessage& message);

    Ref<ScrollView> scroller;
    Ref<TextInput> inputField;
    Ref<Label> timer;
    Ref<SceneObject> emptyHint;
    int chatTotalTime = 360;

    ChatSetup setup_;
    std::shared_ptr<social::InMatchChatManager> chatManager;
    // The first is appearing.
    std::deque<social::ChatMessage> messages;
    bool isExpectingHistory = false;
};

}  // namespace dezaz::classic
