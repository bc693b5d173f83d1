/*
 * Keeps the rows of the chats tab in step with the chat manager. InitializeChatsTab connects
 * ReloadChatList to the manager's Changed signal, and each reload rebuilds items_, pinned chats
 * first, and then sets the row count and the loading state. Rows read items_ by index, so the two
 * must change together.
 */
#include "social/hub/chat/ChatListView.h"

#include "data/store/DataFields.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/link/SocketIOManager.h"
#include "social/hub/menus/Pins.h"
#include "social/hub/page/SocialPageController.h"

namespace dezaz::social {

REFLECT(ChatListView, Base(Component), state, chats, Operation(Retry))

void ChatListView::InitializeChatsTab() {
    StopAllRoutines();
    ChatManager* manager = PrivateChats();
    if (!manager || !SocialSocket().Connected()) return state->ShowFailed();
    // The tab initializes each time it is enabled; without this, a second connection would reload
    // the list twice for one change.
    manager->Changed.Disconnect(this);
    manager->Changed.Connect(this, &ChatListView::ReloadChatList);
    chats->Show<ChatRoomItemView>(0, [this](ChatRoomItemView& row, int index) { row.Setup(items_[index]); });
    ReloadChatList();
}

void ChatListView::SetFetchFailed(bool hasFailed) {
    hasFetchFailed_ = hasFailed;
    ReloadChatList();
}

void ChatListView::ReloadChatList() {
    // The connection outlives the tab's being hidden, so changes can arrive then. They are
    // skipped, as OnEnabled rebuilds everything.
    if (!IsActive() || !SocialSocket().Connected()) return;
    ChatManager& manager = *PrivateChats();
    items_.clear();
    for (const ChatCache& chat : manager.LoadChats()) items_.emplace_back(chat, chat.id == manager.currentChatView);
    MovePinnedFirst(items_, [](const ChatRoomItem& item) { return item.isPinned; });
    chats->SetCount(items_.size());
    if (hasFetchFailed_ && items_.empty()) return state->ShowFailed();
    state->ShowLoaded(items_.size());
}

void ChatListView::PinUnpin(int opponentId) {
    std::vector<int> ids;
    for (const ChatRoomItem& item : items_) ids.push_back(item.opponent.id);
    TogglePin(data::Field<data::PinnedChatRoom>(), opponentId, ids);
    ReloadChatList();
}

// A socket that was refused or sent away does not come back by itself.
void ChatListView::Retry() {
    constexpr float secondsToConnect = 5;
    // With the socket up, the fetch was what failed, so the page repairs the chats. Otherwise it
    // connects and looks again after five seconds, which shows the failure once more if the socket
    // is still down.
    if (SocialSocket().Connected()) return SocialPageController::Current()->RepairChats();
    SocialSocket().ConnectToSocket();
    RunAfter(secondsToConnect, [this] { InitializeChatsTab(); });
}

}  // namespace dezaz::social
