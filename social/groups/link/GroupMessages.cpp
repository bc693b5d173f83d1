/*
 * Converts group chat data into message records, from the history of a chat as well as from live
 * socket events. Stickers travel as ordinary text with a prefix, so the kind of a chat message is
 * found from its text. Live messages and notices start from the general socket reader and then get
 * their group, type and sender details. Whether something concerns the player is decided by
 * comparing the sender's uuid with the stored one.
 */
#include "social/groups/api/GroupMessages.h"

#include <algorithm>

#include "data/chat/BaseChatMessageView.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "social/hub/link/ReplyReading.h"

namespace dezaz::social {

namespace {

constexpr std::string_view stickerPrefix = data::BaseChatMessageView::StickerIdentifier;

messageType KindOfText(const std::string& text) {
    return text.starts_with(stickerPrefix) ? messageType::Sticker : messageType::Chat;
}

// A type named by the server comes first. Any other value, an empty one included, leaves the
// choice between sticker and chat to the text.
messageType SetType(const std::string& type, const std::string& text) {
    if (type == "system") return messageType::System;
    if (type == "donation") return messageType::Donation;
    return type == "level_up" ? messageType::LevelUp : KindOfText(text);
}

bool IsThePlayer(const data::SocialChatMessageSender& sender) {
    return sender.uuid == data::Field<data::ID>().value;
}

SocketGroupMessageModel ReadLive(const JsonNode& payload, data::SocialChatMessageSender sender) {
    // Must be worked out before sender is moved into the message below.
    const bool isMine = IsThePlayer(sender);
    SocketGroupMessageModel live{SocketChatMessageModel::ReadLive(payload, std::move(sender), isMine),
                                 GetString(payload, "room")};
    live.Type = KindOfText(live.message);
    return live;
}

SocketChatMessageModel ReadPast(const JsonNode& node) {
    SocketChatMessageModel past{{GetString(node, "id"), GetString(node, "message"), SentTimeOf(node),
                                 ChatUser::Read(node["sender"]).AsSender()}};
    past.Type = SetType(GetString(node, "type"), past.message);
    // A group counts its unread messages without knowing which they are.
    past.isRead = true;
    // A notice never counts as the player's own message, even if the player is its sender.
    past.isMyMessage = !past.IsNotice() && IsThePlayer(past.sender);
    if (past.Type == messageType::Donation) past.image = GetString(node["config"]["package"]["config"], "image");
    return past;
}

}  // namespace

// StickerIdIn reads only up to the first '#', so an id that held one would come back cut short.
std::string StickerText(const std::string& stickerId) {
    return std::string(stickerPrefix) + stickerId + "#";
}

// Tells three cases apart: no value for ordinary text, an empty id for a sticker without its
// closing '#', and otherwise the id. The prefix followed by "3#" gives "3", and anything after the
// '#' is ignored.
std::optional<std::string> StickerIdIn(const std::string& text) {
    if (!text.starts_with(stickerPrefix)) return {};
    const std::size_t end = text.find('#');
    return end == text.npos ? "" : text.substr(stickerPrefix.size(), end - stickerPrefix.size());
}

SocketGroupMessageModel SocketGroupMessageModel::ReadOthers(const JsonNode& payload) {
    return social::ReadLive(payload, ChatUser::Read(payload["sender"]).AsSender());
}

// The sender is taken from the player's own data and not from the payload.
SocketGroupMessageModel SocketGroupMessageModel::ReadOwn(const JsonNode& payload) {
    return social::ReadLive(payload, OwnSender());
}

// The event wraps its message: text comes from the inner node, while date, user and package come
// from the payload around it. The group id may be given directly or inside "group", and 0 counts
// as not given.
SocketGroupMessageModel SocketGroupMessageModel::ReadNotice(const JsonNode& payload) {
    const int groupId = NumberIn(payload, "group_id");
    SocketGroupMessageModel notice{SocketChatMessageModel::ReadLive(payload["message"], {}, false),
                                   ToText(groupId != 0 ? groupId : NumberIn(payload["group"], "id"))};
    notice.dateTime = server::GetDateTime(payload, "date");
    notice.Type = messageType::System;
    // Only a donation gets a sender and an image; other notices keep the empty sender passed
    // above.
    if (GetString(payload["message"], "type") == "donation") {
        notice.Type = messageType::Donation;
        notice.sender = ChatUser::Read(payload["user"]).AsSender();
        notice.isMyMessage = IsThePlayer(notice.sender);
        notice.image = GetString(payload["package"]["config"], "image");
    }
    return notice;
}

// The user is read again here, because ReadNotice leaves the sender empty unless the notice is a
// donation.
SocketGroupMessageModel SocketGroupMessageModel::ReadDeparture(const JsonNode& payload) {
    SocketGroupMessageModel notice = ReadNotice(payload);
    notice.endsMembership = IsThePlayer(ChatUser::Read(payload["user"]).AsSender());
    return notice;
}

// Turns the page round, so a reply with 9, 8, 7 gives 7, 8, 9.
ChatHistoryModelGroup ChatHistoryModelGroup::Read(const JsonNode& reply) {
    ChatHistoryModelGroup page{ReadEach<ReadPast>(reply["chat_messages"])};
    // The server's order holds: the times come from many devices' clocks.
    std::ranges::reverse(page.chatMessages);
    return page;
}

GroupChatSummaryDto GroupChatSummaryDto::Read(const JsonNode& node) {
    return {NumberIn(node, "group_id"), NumberIn(node, "count")};
}

GroupMembershipEvent GroupMembershipEvent::Read(const JsonNode& payload) {
    return {NumberIn(payload["group"], "id"), GetString(payload["group"], "name"),
            ChatUser::Read(payload[payload.Contains("inviter") ? "inviter" : "user"])};
}

// Handles two shapes. With bare numbers, as in {"group":7,"lobby":2}, only the lobby's id is
// filled in. With a group object, the whole lobby is read.
GroupLobbyEvent GroupLobbyEvent::Read(const JsonNode& payload) {
    if (!payload["group"].IsObject()) return {NumberIn(payload, "group"), {.id = NumberIn(payload, "lobby")}};
    return {NumberIn(payload["group"], "id"), GroupLobby::Read(payload["lobby"])};
}

}  // namespace dezaz::social
