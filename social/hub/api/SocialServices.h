/*
 * Declares the kinds of item in the social tabs, with separate ones for empty lists, and the
 * values passed on for a private chat.
 */
#pragma once

#include <string>

#include "engine/base/Action.h"

namespace dezaz::social {

enum class socialTabItemType {
    Requests,
    Friend,
    PlayMate,
    RequestEmpty,
    FriendEmpty,
    PlayMateEmpty,
    GroupsEmpty,
    Group,
    GroupRequests,
};

struct BtnPrivateChatDto {
    std::string PlayerId;
    Action CloseProfilePopup;
    std::string OpponnentProfileName;
    std::string OpponnentProfileTheme;
    std::string Avatar;
};

}  // namespace dezaz::social
