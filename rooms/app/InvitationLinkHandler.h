#pragma once

#include "rooms/service/DeeplinkJoinHandler.h"
#include "rooms/service/InviteShareService.h"

namespace dezaz::rooms {

// Takes the player into the room of an invitation. It outlives the menu: a link that comes during a match or
// the search for one waits.
class InvitationLinkHandler final : public Object, public DeeplinkJoinHandler {
public:
    Task<bool> TryJoin(std::string url) override;

private:
    Task<bool> JoinWhenInMenu(InviteDeepLinkPayload invitation);
    Task<bool> Join(InviteDeepLinkPayload invitation);

    // A link may be delivered twice, and its second join would be refused.
    Task<bool> latestJoin_;
    InviteDeepLinkPayload latestInvitation_;
    double latestEnd_ = 0;
};

}  // namespace dezaz::rooms
