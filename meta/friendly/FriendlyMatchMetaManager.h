#pragma once

#include <vector>

#include "engine/base/Signal.h"
#include "foundation/locator/Service.h"
#include "meta/friendly/AddFriendDto.h"

namespace dezaz::meta {

struct FriendDataDeserializer {
    int id = 0;
    std::string profileName;
    std::string avatarId;
};

// The player's friends and his invitations, as the backend last listed them. Any callback may be empty.
class FriendlyMatchMetaManager final : public Object, public foundation::Service {
public:
    const std::vector<FriendDataDeserializer>& GetAllFriends() const { return friends_; }
    int InvitationsCount() const { return invitationsCount; }

    // Fetches the friends.
    void SendRequest(Action done, Action onFail = {});
    void GetAllInvitationItemsRequest(Callback<const std::vector<AddFriendDto>&> done, Action onFail = {});

    // An invitation has been answered.
    Signal<> OnUpdateInviteBadge;

private:
    std::vector<FriendDataDeserializer> friends_;
    int invitationsCount = 0;
};

// The one in the service locator.
FriendlyMatchMetaManager& FriendlyLists();

}  // namespace dezaz::meta
