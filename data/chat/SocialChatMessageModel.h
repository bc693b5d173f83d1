#pragma once

#include <optional>
#include <string>

#include "engine/base/DateTime.h"

namespace dezaz::data {

struct SocialChatMessageSender {
    // The player's id as text.
    std::string uuid;
    std::string profileName;
    std::string avatarId = "1";
    // Only in the chat of a match: the seat, and the role with its number.
    int logicalId = -1;
    std::string roleName;
    int role = 13;
};

struct SocialChatMessageModel {
    std::string id;
    std::string message;
    // On the device's clock.
    DateTime dateTime;
    SocialChatMessageSender sender;
    // Absent for a placeholder.
    std::optional<bool> isMyMessage;
};

}  // namespace dezaz::data
