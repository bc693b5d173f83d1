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
    void SetUnreadCount(int count);

    // False for a message that is here already.
    bool Append(const SocketChatMessageModel& message);
    // The page takes the place of the messages that were known when it was asked for. Later ones stay; it gives how
    // many of those are unread.
    int ReplaceByNewestPage(std::vector<SocketChatMessageModel> page, const std::set<std::string>& known);
    // The same two for a private chat, which knows each unread message and is named after the other player.
    bool AddMessage(const SocketChatMessageModel& message);
    void TakeNewestPage(std::vector<SocketChatMessageModel> page, int unreadCount, const std::set<std::string>& known);
    void TakeOlderPage(std::vector<SocketChatMessageModel> page);
    // Gives the ids that were unread.
    std::vector<std::string> MarkRead();
    void RemoveMessagesOutOfChunk();
    // The newest message, or a placeholder.
    void SetLastMessage();

    // The other player's, or the group's.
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
    // Of a group, whose server does not know what has been read.
    int ReadMessges = 0;
};

}  // namespace dezaz::social
