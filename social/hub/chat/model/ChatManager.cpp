/*
 * Keeps the private chats on top of ChatStore, keyed by the other player's id as text. Live
 * messages and newest pages go into a ChatCache record, UpdateChatListCache then schedules the
 * write, and the player's own messages are announced through OwnMessageFiled. Records are looked
 * up afresh in each method, because filing another chat can move them.
 */
#include "social/hub/chat/model/ChatManager.h"

#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/base/StableSort.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/account/UserAccountManager.h"
#include "social/hub/link/SocialServerManager.h"

namespace dezaz::social {

ChatManager::ChatManager() : ChatStore(data::Field<data::ChatListData>().value) {}

void ChatManager::Write(const std::string& list) {
    data::Field<data::ChatListData>().SetValue(list);
}

ChatCache& ChatManager::GetChat(const ChatUser& opponent) {
    if (ChatCache* known = Find(ToText(opponent.id))) return *known;
    return Add({ToText(opponent.id), opponent.profileName, opponent.avatarId, opponent.profileTheme}, "2");
}

const std::vector<ChatCache>& ChatManager::LoadChats() {
    // Sorts the stored list in place, so a pointer or reference taken earlier may then lead to
    // another chat.
    StableSort(ChatLists(), std::greater(), [](const ChatCache& chat) { return chat.lastMessage.dateTime; });
    return ChatLists();
}

void ChatManager::AddMessage(const std::string& id, const SocketChatMessageModel& message) {
    const std::optional<int> opponentId = ParseInt(id);
    // An id that is no number is dropped, as is a message the chat already holds. A chat filed
    // here has no name until a message from the other player brings one.
    if (!opponentId || !GetChat({*opponentId}).AddMessage(message)) return;
    UpdateChatListCache();
    if (message.IsMine()) OwnMessageFiled.Emit(id, message);
}

void ChatManager::AddNewestPage(const GetSummaryDto& summary, const ChatHistoryModel& page,
                                const std::set<std::string>& known) {
    if (page.chatMessages.empty()) return;
    ChatCache& chat = GetChat(summary.sender);
    // Taken before the merge, or no own message of the page would look new afterwards. `known` is
    // older and may lack what has come since the request.
    const std::set<std::string> held = chat.MessageIds();
    chat.TakeNewestPage(page.chatMessages, summary.count, known);
    chat.name = summary.sender.profileName;
    chat.avatar = summary.sender.avatarId;
    chat.profileTheme = page.opponent.profileTheme;
    UpdateChatListCache();
    TellOfOwnMessages(ToText(summary.sender.id), page.chatMessages, held);
}

void ChatManager::ReadChat(const std::string& id) {
    ChatCache* chat = Find(id);
    if (!chat || chat->notSeenMessages.empty()) return;
    // MarkRead clears the unread ids as it hands them over, so the chat stays read on the device
    // even when the call fails.
    SocialServer().ReadChats({}, [] { Log::Info("ReadChat Faild"); }, chat->MarkRead());
    UpdateChatListCache();
}

void ChatManager::UpdateCacheNameAndAvatar(const SocialUsers& friends) {
    for (const auto& [id, profile, since, status] : friends) {
        ChatCache* chat = Find(ToText(profile.ID));
        // Unchanged chats are skipped, so a friends list without news causes no write.
        if (!chat || (chat->name == profile.ProfileName && chat->avatar == profile.AvatarId)) continue;
        chat->name = profile.ProfileName;
        chat->avatar = profile.AvatarId;
        foundation::ServiceLocator::Find<server::UserAccountManager>().ForgetOtherUserProfile(chat->id);
        UpdateChatListCache();
    }
}

}  // namespace dezaz::social
