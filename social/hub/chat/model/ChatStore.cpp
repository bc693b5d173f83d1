/*
 * Holds the chat records, reads them from stored text at construction and writes them back as
 * JSON. A change calls UpdateChatListCache, which posts Store to the main thread; Store gives the
 * text to the derived class's Write and then raises Changed. The list is serialised only when
 * Store runs, so changes made while it waits are included.
 */
#include "social/hub/chat/model/ChatStore.h"

#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/loop/MainThread.h"
#include "engine/reflect/Json.h"

namespace dezaz::social {

ChatStore::ChatStore(const std::string& storedList)
    : chatList_(FromJsonText<std::vector<ChatCache>>(storedList).ValueOr({})) {}

ChatCache* ChatStore::Find(const std::string& id) {
    return FindIf(chatList_, [&](const ChatCache& chat) { return chat.id == id; });
}

ChatCache& ChatStore::Add(ChatCache chat, const char* lastResortAvatar) {
    const std::vector<std::string>& defaults = data::Field<data::DefaultAvatars>().value;
    if (chat.avatar.empty()) chat.avatar = defaults.empty() ? lastResortAvatar : defaults.front();
    // Comes after the avatar default, because the placeholder message copies the chat's avatar.
    chat.SetLastMessage();
    UpdateChatListCache();
    return chatList_.emplace_back(std::move(chat));
}

void ChatStore::Remove(const std::string& id) {
    std::erase_if(chatList_, [&](const ChatCache& chat) { return chat.id == id; });
    UpdateChatListCache();
}

void ChatStore::Clear() {
    chatList_.clear();
    UpdateChatListCache();
}

void ChatStore::TellOfOwnMessages(const std::string& id, const std::vector<SocketChatMessageModel>& page,
                                  const std::set<std::string>& held) const {
    for (const auto& message : page) {
        if (message.IsMine() && !held.contains(message.id)) OwnMessageFiled.Emit(id, message);
    }
}

void ChatStore::UpdateChatListCache() {
    if (!std::exchange(isStoreDue_, true)) MainThread::Post(Bind(this, &ChatStore::Store));
}

void ChatStore::Store() {
    // Cleared before Write and Changed, so that a change made by a listener posts another Store.
    isStoreDue_ = false;
    Write(chatList_.empty() ? "" : ToJson(chatList_).Dump());
    Changed.Emit();
}

}  // namespace dezaz::social
