#pragma once

#include <optional>
#include <set>
#include <vector>

#include "social/hub/link/SocketChatMessageModel.h"

namespace dezaz::social {

// What the device keeps of one conversation. The members are stored under these names.
struct ChatCache {
    static constexpr char noMessage[] = "No Message";
    // So many messages make a page, and stay when a new one comes.
    static constexpr int chunkSize = 20;

    bool Holds(const std::string& messageId) const;
    std::set<std::string> MessageIds() const;
    int UnreadCount() const { return notSeenMessagesCount.value_or(static_cast<int>(notSeenMessages.size())); }

    // False for a message that is here already.
    bool AddMessage(const SocketChatMessageModel& message);
    // The newest page takes the place of the messages that were known when it was asked for; later ones stay.
    void TakeNewestPage(std::vector<SocketChatMessageModel> page, int unreadCount, const std::set<std::string>& known);
    // Gives how many of its messages were new.
    int TakeOlderPage(std::vector<SocketChatMessageModel> page);
    // Gives the ids that were unread.
    std::vector<std::string> MarkRead();
    void RemoveMessagesOutOfChunk();
    // The newest message, or a placeholder.
    void SetLastMessage();

    // The other player's.
    std::string id;
    std::string name;
    std::string avatar;
    std::string profileTheme;
    std::vector<std::string> notSeenMessages;
    // Oldest first.
    std::vector<SocketChatMessageModel> messages;
    SocketChatMessageModel lastMessage;
    // The server's count, which takes in messages that are not here. Never 0.
    std::optional<int> notSeenMessagesCount;
    int ReadMessges = 0;
};

}  // namespace dezaz::social
