#pragma once

#include "engine/base/Result.h"
#include "social/hub/api/InMatchChat.h"

namespace dezaz::social {

// A chat message as it travels: JSON with short keys.
std::string WriteChatMessage(const ChatMessage& message);
Result<ChatMessage> ReadChatMessage(std::string_view text);

}  // namespace dezaz::social
