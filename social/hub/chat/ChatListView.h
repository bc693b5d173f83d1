#pragma once

#include "social/hub/chat/ChatRoomItemView.h"

namespace dezaz {
class LoadStateView;
class RecyclingListView;
}  // namespace dezaz

namespace dezaz::social {

// The chats tab. It follows the chat manager while it is shown.
class ChatListView final : public Component {
public:
    // Shows the chats, or that the socket is down.
    void InitializeChatsTab();
    // Without any chat, a failure must not look like having none.
    void SetFetchFailed(bool hasFailed);
    void PinUnpin(int opponentId);

private:
    REFLECTED(ChatListView)

    void OnEnabled() override { InitializeChatsTab(); }
    void ReloadChatList();
    void Retry();

    Ref<LoadStateView> state;
    Ref<RecyclingListView> chats;
    std::vector<ChatRoomItem> items_;
    bool hasFetchFailed_ = false;
};

}  // namespace dezaz::social
