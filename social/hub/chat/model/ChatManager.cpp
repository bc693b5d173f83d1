#include "social/hub/chat/model/ChatManager.h"

#include <algorithm>

#include "engine/base/StableSort.h"

#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/loop/MainThread.h"
#include "engine/reflect/Json.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/account/UserAccountManager.h"
#include "social/hub/link/SocialServerManager.h"

namespace dezaz::social {

ChatManager::ChatManager()
    : chatList_(FromJsonText<std::vector<ChatCache>>(data::Field<data::ChatListData>().value).ValueOr({})) {}

ChatCache* ChatManager::Find(const std::string& id) {
    return FindIf(chatList_, [&](const ChatCache& chat) { return chat.id == id; });
}

ChatCache& ChatManager::GetChat(const ChatUser& opponent) {
    if (ChatCache* known = Find(ToText(opponent.id))) return *known;
    ChatCache chat{ToText(opponent.id), opponent.profileName, opponent.avatarId, opponent.profileTheme};
    const std::vector<std::string>& defaults = data::Field<data::DefaultAvatars>().value;
    if (chat.avatar.empty()) chat.avatar = defaults.empty() ? "2" : defaults.front();
    chat.SetLastMessage();
    UpdateChatListCache();
    return chatList_.emplace_back(std::move(chat));
}

const std::vector<ChatCache>& ChatManager::LoadChats() {
    StableSort(chatList_, std::greater(), [](const ChatCache& chat) { return chat.lastMessage.dateTime; });
    return chatList_;
}

void ChatManager::Remove(const std::string& id) {
    std::erase_if(chatList_, [&](const ChatCache& chat) { return chat.id == id; });
    UpdateChatListCache();
}

void ChatManager::Clear() {
    chatList_.clear();
    UpdateChatListCache();
}

void ChatManager::AddMessage(const std::string& id, const SocketChatMessageModel& message) {
    const std::optional<int> opponentId = ParseInt(id);
    if (!opponentId || !GetChat({*opponentId}).AddMessage(message)) return;
    UpdateChatListCache();
    if (message.IsMine()) OwnMessageFiled.Emit(id, message);
}

void ChatManager::AddNewestPage(const GetSummaryDto& summary, const ChatHistoryModel& page,
                                const std::set<std::string>& known) {
    if (page.chatMessages.empty()) return;
    ChatCache& chat = GetChat(summary.sender);
    const std::set<std::string> held = chat.MessageIds();
    chat.TakeNewestPage(page.chatMessages, summary.count, known);
    chat.name = summary.sender.profileName;
    chat.avatar = summary.sender.avatarId;
    chat.profileTheme = page.opponent.profileTheme;
    UpdateChatListCache();
    // Their acknowledgements may have been lost with a connection.
    for (const auto& message : page.chatMessages) {
        if (message.IsMine() && !held.contains(message.id)) OwnMessageFiled.Emit(ToText(summary.sender.id), message);
    }
}

void ChatManager::ReadChat(const std::string& id) {
    ChatCache* chat = Find(id);
    if (!chat || chat->notSeenMessages.empty()) return;
    SocialServer().ReadChats({}, [] { Log::Info("ReadChat Faild"); }, chat->MarkRead());
    UpdateChatListCache();
}

void ChatManager::UpdateCacheNameAndAvatar(const SocialUsers& friends) {
    for (const auto& [id, profile, since, status] : friends) {
        ChatCache* chat = Find(ToText(profile.ID));
        if (!chat || (chat->name == profile.ProfileName && chat->avatar == profile.AvatarId)) continue;
        chat->name = profile.ProfileName;
        chat->avatar = profile.AvatarId;
        foundation::ServiceLocator::Find<server::UserAccountManager>().ForgetOtherUserProfile(chat->id);
        UpdateChatListCache();
    }
}

void ChatManager::UpdateChatListCache() {
    if (!std::exchange(isStoreDue_, true)) MainThread::Post(Bind(this, &ChatManager::Store));
}

void ChatManager::Store() {
    isStoreDue_ = false;
    data::Field<data::ChatListData>().SetValue(chatList_.empty() ? "" : ToJson(chatList_).Dump());
    Changed.Emit();
}

}  // namespace dezaz::social
