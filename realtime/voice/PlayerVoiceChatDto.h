#pragma once

#include <string>

namespace dezaz::realtime {

struct PlayerVoiceChatDto {
    std::string matchId;
    int playerId = 0;
    // The player's address in the voice service.
    std::string voiceChatId;
};

}  // namespace dezaz::realtime
