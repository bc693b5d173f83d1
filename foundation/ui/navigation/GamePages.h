#pragma once

#include "engine/reflect/Enum.h"

namespace dezaz::foundation {

// A page's index in the main menu's strip and in the bar below it.
enum class GamePages {
    SHOP,
    SOCIAL,
    HOME,
    CLAN,
    LEADERBOARD,
    MATCHMAKINGINDEX,
    GODMODEMATCHMAKING,
    SERVER_AUTHORITATIVE_MATCHMAKING,
};
REFLECT_ENUM(GamePages, SHOP, SOCIAL, HOME, CLAN, LEADERBOARD, MATCHMAKINGINDEX, GODMODEMATCHMAKING,
             SERVER_AUTHORITATIVE_MATCHMAKING)

}  // namespace dezaz::foundation
