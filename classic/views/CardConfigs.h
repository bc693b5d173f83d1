#pragma once

#include <string>

#include "classic/model/Enums.h"
#include "engine/gfx/Sprite.h"

namespace dezaz::classic {

struct LastMoveStruct {
    LastMove lastMove = LastMove::Default;
    std::string title;
    std::string description;
    Texture sprite;
    Sprite icon;
};

struct LastMoveConfig {
    std::vector<LastMoveStruct> lastMoveStruct;
    Sprite backSprite;

    // Fails for a move that has no card.
    const LastMoveStruct& GetLastMoveDetail(LastMove move) const;
};

struct RoleCard {
    RoleList role = RoleList::Default;
    Texture frontImage;
    std::string description;
};

struct RoleCardsConfig {
    Sprite backImage;
    std::vector<RoleCard> roles;
};

// The sets of role cards. A match shows set 0.
struct RoleCardsConfigs {
    std::vector<RoleCardsConfig> configs;

    // Both fail for a set that does not exist.
    const RoleCardsConfig& GetConfig(int configId) const;
    // -1 for a role that has no card.
    int GetRoleIndex(RoleList role, int configId) const;
};

}  // namespace dezaz::classic
