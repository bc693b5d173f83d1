/*
 * Decides whose card a tap opens. Both entry points pass through AsksForAnotherPlayer, which keeps
 * the time of the last accepted tap and opens the player's own card itself.
 */
#include "social/hub/friends/ProfileTap.h"

#include "data/store/OwnPlayerId.h"
#include "engine/loop/Time.h"
#include "meta/menu/OwnProfile.h"
#include "meta/profile/OtherProfile.h"

namespace dezaz::social {

void ProfileTap::Open(Ref<Object> asker, int userId, std::optional<socialTabItemType> rowKind) {
    // A row that is used again for another player starts afresh.
    if (std::exchange(userId_, userId) != userId) lastClickedRowTick_.reset();
    if (!AsksForAnotherPlayer(asker, userId)) return;
    rowKind ? meta::OpenOtherProfile(asker, userId, *rowKind)
            : meta::OpenOtherProfile(asker, userId, meta::FriendActions::Hidden);
}

// Leaves userId_ alone, so a change of player does not end the wait here.
void ProfileTap::OpenFromList(Ref<Object> asker, int userId) {
    if (AsksForAnotherPlayer(asker, userId)) meta::OpenOtherProfile(asker, userId, meta::FriendActions::Shown);
}

bool ProfileTap::AsksForAnotherPlayer(const Ref<Object>& asker, int userId) {
    constexpr double secondsBetweenTaps = 3;
    // An ignored tap does not prolong the wait: of taps at 0, 2 and 3.5 seconds, the first and the
    // last count.
    if (lastClickedRowTick_ && Time::RealNow() - *lastClickedRowTick_ < secondsBetweenTaps) return false;
    lastClickedRowTick_ = Time::RealNow();
    const bool isOwn = userId == -1 || userId == data::OwnPlayerId();
    if (isOwn) meta::OpenOwnProfile(asker, {});
    return !isOwn;
}

}  // namespace dezaz::social
