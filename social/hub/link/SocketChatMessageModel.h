#pragma once

#include "data/chat/SocialChatMessageModel.h"

namespace dezaz::social {

enum class socialChatMessageType { Message, Stiker, Info };

struct SocketChatMessageModel : data::SocialChatMessageModel {
    bool IsMine() const { return isMyMessage.value_or(false); }
    bool IsUnread() const { return !isRead && !IsMine(); }

    // A copy of what the player has sent, until the server acknowledges it. Never stored.
    bool conflict = false;
    bool isRead = false;
    socialChatMessageType type = socialChatMessageType::Message;
    std::string image;
};

}  // namespace dezaz::social
