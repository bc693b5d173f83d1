#pragma once

#include <optional>

#include "social/groups/api/GroupLobby.h"

namespace dezaz::social {

// A sticker travels as a text.
std::string StickerText(const std::string& stickerId);
// Absent for any other text, and empty when the id has no end.
std::optional<std::string> StickerIdIn(const std::string& text);

// A message or a notice that has just come over the socket.
struct SocketGroupMessageModel : SocketChatMessageModel {
    static SocketGroupMessageModel ReadOthers(const JsonNode& payload);
    static SocketGroupMessageModel ReadOwn(const JsonNode& payload);
    // A member has come or donated, or the group has a new level.
    static SocketGroupMessageModel ReadNotice(const JsonNode& payload);
    static SocketGroupMessageModel ReadDeparture(const JsonNode& payload);

    std::string GroupId;
    // The player himself has left or been kicked.
    bool endsMembership = false;
};

// A page of a group's chat.
struct ChatHistoryModelGroup {
    static ChatHistoryModelGroup Read(const JsonNode& reply);

    // Oldest first.
    std::vector<SocketChatMessageModel> chatMessages;
};

struct RequestToLoadOlderMessagesGroup {
    std::string group_id;
    int limit = 0;
    // The page ends before this message; without one it is the newest.
    std::optional<std::string> offset;
};

struct GroupChatSummaryDto {
    static GroupChatSummaryDto Read(const JsonNode& node);

    int GroupId = 0;
    // All that the others have written since the player joined, read or not.
    int Count = 0;
};

// An invitation, a request to join, or its acceptance.
struct GroupMembershipEvent {
    static GroupMembershipEvent Read(const JsonNode& payload);

    int groupId = 0;
    std::string groupName;
    // Who invites or asks.
    ChatUser user;
};

// A lobby was made, has started its match or was closed. Of a closed one only the id is known.
struct GroupLobbyEvent {
    static GroupLobbyEvent Read(const JsonNode& payload);

    int groupId = 0;
    GroupLobby lobby;
};

}  // namespace dezaz::social
