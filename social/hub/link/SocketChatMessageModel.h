#pragma once

#include "data/chat/SocialChatMessageModel.h"

namespace dezaz {
class JsonNode;
}

namespace dezaz::social {

// A private chat has only the first.
enum class messageType { Chat, System, Sticker, Donation, LevelUp };

struct SocketChatMessageModel : data::SocialChatMessageModel {
    // Throws when it has no id.
    static SocketChatMessageModel ReadLive(const JsonNode& payload, data::SocialChatMessageSender sender, bool isMine);

    bool IsMine() const { return isMyMessage.value_or(false); }
    bool IsUnread() const { return !isRead && !IsMine(); }
    bool IsNotice() const { return Type == messageType::System || Type == messageType::LevelUp; }

    // A copy of what the player has sent, until the server acknowledges it. Never stored.
    bool conflict = false;
    bool isRead = false;
    messageType Type = messageType::Chat;
    // The gift of a donation.
    std::string image;
};

// The player, as the sender of his own messages.
data::SocialChatMessageSender OwnSender();

}  // namespace dezaz::social
