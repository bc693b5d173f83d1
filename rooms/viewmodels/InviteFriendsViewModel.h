#pragma once

#include <string>

#include "engine/reactive/Commands.h"

namespace dezaz::rooms {

// Invites to the player's room. The room is read anew each time, since its name and its link may have changed.
class InviteFriendsViewModel final : public Object {
public:
    std::string BuildShareMessage() const;

    AsyncCommand ShareInviteCommand{[this] { return ShareInvite(); }};
    AsyncCommand CopyDeepLinkCommand{[this] { return CopyDeepLink(); }};

private:
    Task<> ShareInvite();
    Task<> CopyDeepLink();
    // Whether there is a link now. If not, the player has been told.
    Task<bool> UpdateRoomDataAsync();

    std::string roomName_;
    std::string deepLink_;
};

}  // namespace dezaz::rooms
