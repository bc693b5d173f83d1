#pragma once

#include "social/clanchat/domain/ChatMessage.h"

namespace dezaz::social::clanchat::ClanEventTextFactory {

// The event as one line. One of an unknown kind may bring its line as the parameter "message".
std::string CreateText(const ClanEventChatContent& event);

}  // namespace dezaz::social::clanchat::ClanEventTextFactory
