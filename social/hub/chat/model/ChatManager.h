#pragma once

#include "social/hub/chat/model/ChatStore.h"
#include "social/hub/link/SocialRecords.h"

namespace dezaz::social {

// The private chats, by the other player's id.
class ChatManager final : public ChatStore {
public:
    ChatManager();

    // Files an empty chat when there is none.
    ChatCache& GetChat(const ChatUser& opponent);
    // The newest conversation first.
    const std::vector<ChatCache>& LoadChats();

    void AddMessage(const std::string& id, const SocketChatMessageModel& message);
    // See ChatCache::TakeNewestPage.
    void AddNewestPage(const GetSummaryDto& summary, const ChatHistoryModel& page, const std::set<std::string>& known);
    // On the server too.
    void ReadChat(const std::string& id) override;
    void UpdateCacheNameAndAvatar(const SocialUsers& friends);

private:
    void Write(const std::string& list) override;
};

}  // namespace dezaz::social
