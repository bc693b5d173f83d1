#include "social/hub/friends/ProfileTap.h"

#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"
#include "meta/menu/OwnProfile.h"
#include "meta/profile/OtherProfile.h"

namespace dezaz::social {

void ProfileTap::Open(Ref<Object> asker, int userId, std::optional<socialTabItemType> rowKind) {
    constexpr double secondsBetweenTaps = 3;
    if (std::exchange(userId_, userId) == userId && Time::RealNow() - lastClickedRowTick_ < secondsBetweenTaps) return;
    lastClickedRowTick_ = Time::RealNow();
    if (userId == -1 || ToText(userId) == data::Field<data::ID>().value) return meta::OpenOwnProfile(asker, {});
    rowKind ? meta::OpenOtherProfile(asker, userId, *rowKind)
            : meta::OpenOtherProfile(asker, userId, meta::FriendActions::Hidden);
}

}  // namespace dezaz::social
