/*
 * Declares the chat's requests and responses. A joining client gets the earlier messages as a
 * ChatHistory, and a later one arrives singly in SendMessageResponse, so both paths use the same
 * ChatMessage.
 */
#pragma once

#include "match/link/contract/Duration.h"
#include "match/link/contract/GeneralGameRequestModel.h"
#include "match/link/contract/Response.h"
#include "match/link/contract/RoleType.h"

namespace dezaz::match {

struct ChatRequestModel : GeneralGameRequestModel {};
struct JoinToChatRoomRequest : ChatRequestModel {};

struct SendMessageRequest : ChatRequestModel {
    // Plain text here, whereas the Message of SendMessageResponse is a whole ChatMessage with its
    // sender.
    std::string Message;
    std::string ChannelId;
};

struct ChatMessageSender {
    std::string ProfileName;
    std::string AvatarId;
    int LogicalId = 0;
    RoleType RoleName = RoleType::None;
};

struct ChatMessage {
    std::string Message;
    // Travels as text such as "00:01:05", not as a number.
    Duration TimeSpan;
    ChatMessageSender Sender;
};

struct ChatHistory {
    std::vector<ChatMessage> ChatMessages;
};

struct JoinedChatResponse : Response {
    int JoinedPlayer = 0;
    std::string ChannelId;
    ChatHistory History;
};

struct SendMessageResponse : Response {
    ChatMessage Message;
};

}  // namespace dezaz::match
