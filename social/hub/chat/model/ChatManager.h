#pragma once

#include "engine/base/Signal.h"
#include "social/hub/chat/model/ChatCache.h"
#include "social/hub/link/SocialRecords.h"

namespace dezaz::social {

// The private chats. It works without any screen, since messages come during a match too.
// Keep the id of a chat, not its record: records move.
class ChatManager final : public Object {
public:
    // From the stored list; one that cannot be read counts as empty.
    ChatManager();

    // Whoever changes a record calls UpdateChatListCache.
    std::vector<ChatCache>& ChatLists() { return chatList_; }
    ChatCache* Find(const std::string& id);
    // Files an empty chat when there is none.
    ChatCache& GetChat(const ChatUser& opponent);
    // The newest conversation first.
    const std::vector<ChatCache>& LoadChats();
    void Remove(const std::string& id);
    void Clear();

    void AddMessage(const std::string& id, const SocketChatMessageModel& message);
    // See ChatCache::TakeNewestPage.
    void AddNewestPage(const GetSummaryDto& summary, const ChatHistoryModel& page, const std::set<std::string>& known);
    // All that is here of the chat, on the server too.
    void ReadChat(const std::string& id);
    void UpdateCacheNameAndAvatar(const SocialUsers& friends);

    // However often it is called in a frame, the list is written once, and then Changed is raised.
    void UpdateChatListCache();

    Signal<> Changed;
    // At once, for each of the player's own messages that is new at the end of a chat, with the chat's id.
    Signal<const std::string&, const SocketChatMessageModel&> OwnMessageFiled;
    // The chat on the screen, which shows no badge and stays though it is empty.
    std::string currentChatView;

private:
    void Store();

    std::vector<ChatCache> chatList_;
    bool isStoreDue_ = false;
};

}  // namespace dezaz::social
