#pragma once

// What the player card needs of the social hub. Without these services it offers no friend actions.

#include <string>

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz::foundation {
class BasePopup;
}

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

class SocialServerManager : public foundation::Service {
public:
    // Any one of the three names the player; the others are empty. A failure passes the raw reply.
    virtual void AddFriend(Action onRequestComplete, Callback<const std::string&> onRequestFail,
                           const std::string& playerId, const std::string& velkorId,
                           const std::string& mobileNumber) = 0;
};

class SocialScreens : public foundation::Service {
public:
    virtual void ShowMessage(const std::string& message) = 0;
    virtual void AskToRemoveFriend(int playerId, const std::string& profileName, foundation::BasePopup& profile) = 0;
    virtual void OpenPrivateChat(const BtnPrivateChatDto& chat) = 0;
};

}  // namespace dezaz::social
