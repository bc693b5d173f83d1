/*
 * Fetches two lists from two places and keeps what other screens read between fetches. Friends
 * come from the social server and are kept as a list; of the invitations only the number is kept,
 * while the list itself goes to the caller. Stored values change only when a reply arrives, right
 * before the caller's callback runs.
 */
#include "meta/friendly/FriendlyMatchMetaManager.h"

#include "engine/base/Bind.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "meta/friendly/LobbyRequests.h"
#include "social/hub/link/SocialServerManager.h"

namespace dezaz::meta {

PLAIN_INSTALLER(FriendlyMatchMetaManager_ServiceInstaller, FriendlyMatchMetaManager)

FriendlyMatchMetaManager& FriendlyLists() {
    return foundation::ServiceLocator::Find<FriendlyMatchMetaManager>();
}

void FriendlyMatchMetaManager::SendRequest(Action done, Action onFail) {
    const auto keep = [this, done](const social::SocialUsers& users) {
        // Cleared here and not when the request is sent, so the former friends stay readable until
        // the new ones arrive, and after a failure too.
        friends_.clear();
        for (const auto& user : users)
            friends_.push_back({user.profile.ID, user.profile.ProfileName, user.profile.AvatarId});
        Call(done);
    };
    social::SocialServer().GetFriendsFromServer(Bind(this, keep), std::move(onFail));
}

void FriendlyMatchMetaManager::GetAllInvitationItemsRequest(Callback<const std::vector<AddFriendDto>&> done,
                                                            Action onFail) {
    const auto count = [this, done](const GetAllInvitationsResponse& reply) {
        // Set before the callback, which may read InvitationsCount() instead of the list.
        invitationsCount = static_cast<int>(reply.Invitations.size());
        Call(done, reply.Invitations);
    };
    std::make_shared<GetAllInvitationsRequest>()->SendRequest(Bind(this, count),
                                                              server::IgnoringReply(std::move(onFail)));
}

}  // namespace dezaz::meta
