#pragma once

#include "social/clanchat/application/ChatGateway.h"

namespace dezaz::social::clanchat {

struct GeneralPurposeChatStickerInventoryProvider {
    // The player's stickers as the server has them now: the pinned ones, then the others, each by their priority.
    static Task<Result<std::vector<ChatStickerOption>>> LoadAsync();
};

}  // namespace dezaz::social::clanchat
