#pragma once

#include <string>
#include <vector>

#include "social/hub/api/SocialServices.h"

namespace dezaz::social {

enum class tabItemStateType { offline, online, inGame, readyToPlay, idle };

// A player's or a group's row.
struct SocialTabItemInfo {
    socialTabItemType Type = socialTabItemType::Friend;
    std::string Name;
    std::string ProfileTheme;
    std::string Avatar;
    tabItemStateType State = tabItemStateType::offline;
    // Of the request or the group.
    int Id = 0;
    int UserId = 0;
    bool Pinned = false;
    int Level = 0;
    int ActiveMatches = 0;
};

struct SocialTabSection {
    std::string name;
    // Stands for the rows when there are none.
    std::string emptyText;
    // So many rows show before "view more".
    int limit = 10;
    // Pinned rows are moved up as they are drawn.
    std::vector<SocialTabItemInfo> items;
    bool isOpen = true;
};

}  // namespace dezaz::social
