/*
 * Merges live messages and fetched pages into one conversation by message id, and keeps the unread
 * ids and the unread count in step. Live messages go to the end through Append, which trims the
 * list; a newest page replaces what was known, and an older page goes in front. A caller takes
 * MessageIds when it asks for a newest page and hands that set back with the answer.
 */
#include "social/hub/chat/model/ChatCache.h"

#include <algorithm>
#include <climits>

#include "engine/base/Lists.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {
REFLECT(SocialChatMessageSender, profileName, avatarId, logicalId, roleName, role, uuid)

REFLECT(SocialChatMessageModel, id, message, dateTime, sender, isMyMessage)
}  // namespace dezaz::data

namespace dezaz::social {

REFLECT(SocketChatMessageModel, Base(data::SocialChatMessageModel), conflict, isRead, Type, image)
REFLECT(ChatCache, id, name, avatar, profileTheme, notSeenMessages, messages, lastMessage, notSeenMessagesCount,
        ReadMessges)

namespace {

// The count comes from the server or the device, and may be the largest number already.
int Raised(int count, int more) {
    // Capping first avoids overflow: INT_MAX raised by 1 gives (INT_MAX - 1) + 1. `more` must not
    // be negative.
    return std::min(count, INT_MAX - more) + more;
}

}  // namespace

void ChatCache::SetUnreadCount(int count) {
    // Without a count, UnreadCount falls back on the number of unread ids.
    notSeenMessagesCount = count > 0 ? std::optional(count) : std::nullopt;
}

bool ChatCache::Holds(const std::string& messageId) const {
    return std::ranges::count(messages, messageId, &SocketChatMessageModel::id) > 0;
}

std::set<std::string> ChatCache::MessageIds() const {
    std::set<std::string> ids;
    for (const auto& message : messages) ids.insert(message.id);
    return ids;
}

bool ChatCache::Append(const SocketChatMessageModel& message) {
    if (Holds(message.id)) return false;
    messages.push_back(lastMessage = message);
    RemoveMessagesOutOfChunk();
    return true;
}

int ChatCache::ReplaceByNewestPage(std::vector<SocketChatMessageModel> page, const std::set<std::string>& known) {
    int unreadMeanwhile = 0;
    // The page is in place before the loop starts, so the loop walks the old messages while Holds
    // looks in the new list.
    for (const auto& message : std::exchange(messages, std::move(page))) {
        if (known.contains(message.id)) continue;
        unreadMeanwhile += message.IsUnread();
        if (!Holds(message.id)) messages.push_back(message);
    }
    SetLastMessage();
    return unreadMeanwhile;
}

bool ChatCache::AddMessage(const SocketChatMessageModel& message) {
    if (!Append(message)) return false;
    if (!message.IsMine()) {
        notSeenMessages.push_back(message.id);
        // With no count, the id pushed above already raises UnreadCount.
        if (notSeenMessagesCount) notSeenMessagesCount = Raised(*notSeenMessagesCount, 1);
        name = message.sender.profileName;
        avatar = message.sender.avatarId;
    }
    return true;
}

void ChatCache::TakeNewestPage(std::vector<SocketChatMessageModel> page, int unreadCount,
                               const std::set<std::string>& known) {
    if (page.empty()) return;
    unreadCount = Raised(unreadCount, ReplaceByNewestPage(std::move(page), known));
    notSeenMessages.clear();
    for (const auto& message : messages) {
        if (message.IsUnread()) notSeenMessages.push_back(message.id);
    }
    // The count is never below the ids held here: a raised count of 3 with 4 unread ids becomes 4.
    SetUnreadCount(std::max<int>(unreadCount, notSeenMessages.size()));
}

void ChatCache::TakeOlderPage(std::vector<SocketChatMessageModel> page) {
    // Pages may overlap with what is here, so duplicates go before the insert.
    std::erase_if(page, [this](const auto& message) { return Holds(message.id); });
    for (const auto& message : page) {
        if (message.IsUnread()) notSeenMessages.push_back(message.id);
    }
    messages.insert(messages.begin(), page.begin(), page.end());
}

std::vector<std::string> ChatCache::MarkRead() {
    for (auto& message : messages) message.isRead = true;
    // With a count of 7 and 3 unread ids, 4 stay for messages that are not here. Without a count,
    // 0 - 3 leaves none.
    SetUnreadCount(notSeenMessagesCount.value_or(0) - std::ssize(notSeenMessages));
    return std::exchange(notSeenMessages, {});
}

void ChatCache::RemoveMessagesOutOfChunk() {
    // With 23 messages, the first 3 go.
    if (std::ssize(messages) > chunkSize) messages.erase(messages.begin(), messages.end() - chunkSize);
}

void ChatCache::SetLastMessage() {
    lastMessage =
        messages.empty()
            ? SocketChatMessageModel{{id, noMessage, Time::UtcNow() + Time::LocalOffset(), {id, name, avatar}}}
            : messages.back();
}

}  // namespace dezaz::social
