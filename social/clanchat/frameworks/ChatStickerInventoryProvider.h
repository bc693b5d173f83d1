#pragma once

#include "social/clanchat/application/ChatGateway.h"

namespace dezaz::social::clanchat {

// The player's stickers as the server has them now: the pinned ones, then the others, each by their priority.
Task<Result<std::vector<ChatStickerOption>>> LoadChatStickersAsync();

}  // namespace dezaz::social::clanchat
