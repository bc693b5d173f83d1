/*
 * Names the fields of the profile types for reflection, some under short keys such as "pn", and
 * defines two small methods.
 */
#include "realtime/link/PlayerData.h"

#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::realtime {

REFLECT(ClanData, tag, id, role)
REFLECT(PlayerData, As(playerName, "pn"), As(userId, "id"), As(uuid, "uid"), As(avatarId, "aid"), As(serverId, "sid"),
        As(clanData, "clan"), As(profileTheme, "pt"))
REFLECT(UserSmallData, uuid, username, level)

User UserSmallData::ConvertToUserModel() const {
    return {.uuid = uuid, .username = username, .level = level};
}

bool User::IsVip() const {
    // The comparison is strict, so at the very moment of endVipTime the status is gone.
    return endVipTime > Time::UtcNow();
}

}  // namespace dezaz::realtime
