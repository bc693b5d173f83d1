#pragma once

#include <string>
#include <vector>

#include "engine/json/JsonNode.h"
#include "foundation/app/GameEvent.h"
#include "server/account/OtherUserProfileDataStructure.h"
#include "social/hub/link/SocketChatMessageModel.h"

namespace dezaz::social {

// The readers throw on a value of the wrong kind. What is missing or null takes its default.

server::OtherUserProfileDataStructure GetDeserializedProfile(const JsonNode& node);

// A friend, a playmate or a request.
struct SocialUsersDataStructure {
    static SocialUsersDataStructure Read(const JsonNode& node, const JsonNode& player, std::string_view statusKey);

    // Of the player, or of the request.
    int id = 0;
    server::OtherUserProfileDataStructure profile;
    DateTime createdTime;
    // 0 offline, 1 online, 2 in a game.
    int status = 0;
};
using SocialUsers = std::vector<SocialUsersDataStructure>;

bool HasPlayer(const SocialUsers& users, int playerId);

// Who wrote or got a message.
struct ChatUser {
    static ChatUser Read(const JsonNode& node);
    data::SocialChatMessageSender AsSender() const;

    int id = 0;
    std::string profileName;
    std::string avatarId;
    std::string profileTheme;
};

struct GetSummaryDto {
    int count = 0;
    ChatUser sender;
};

// A page of a private chat.
struct ChatHistoryModel {
    static ChatHistoryModel Read(const JsonNode& reply, const std::string& myId);

    // Without an id when the page is empty.
    ChatUser opponent;
    // Oldest first.
    std::vector<SocketChatMessageModel> chatMessages;
    int totalDocs = 0;
};

// On the event bus it is passed on to the socket, which nothing answers; pages are fetched by request.
struct RequestToLoadOlderMessages final : foundation::GameEvent {
    RequestToLoadOlderMessages(std::string recipient, std::string offset, int limit);

    std::string recipient;
    // The message that the page begins with; empty for the newest.
    std::string offset;
    std::string limit;
    std::string direction = "previous";
};

struct FriendlyInvitation {
    static FriendlyInvitation Read(const JsonNode& node);

    ChatUser owner;
    int id = 0;
    int lobby = 0;
    std::string name;
    bool isShared = false;
};

// The server's own words for a refusal, or that it could not be reached.
std::string RefusalText(const std::string& reply);

}  // namespace dezaz::social
