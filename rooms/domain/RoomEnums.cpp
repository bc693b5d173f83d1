/*
 * Translates between the server's words and the room enums. Unknown words fall back to a default
 * and raise no error.
 */
#include "rooms/domain/RoomEnums.h"

#include "engine/base/Strings.h"

namespace dezaz::rooms {

// "READY" gives Starting, while "waiting" gives Active.
RoomStatus RoomStatusParser::FromState(std::string_view state) {
    if (IsReadyToPlay(state)) return RoomStatus::Starting;
    if (EqualsIgnoringCase(state, "playing")) return RoomStatus::InMatch;
    return EqualsIgnoringCase(state, "closed") ? RoomStatus::Closed : RoomStatus::Active;
}

bool RoomStatusParser::IsReadyToPlay(std::string_view state) {
    return EqualsIgnoringCase(state, "ready");
}

RoleType ToRoleType(std::string_view roleName) {
    const std::string name = ToLower(Trim(roleName));
    // Owner and god count as players here, so WireName turns "god" back into "player".
    return name == "owner" || name == "player" || name == "god" ? RoleType::Player : RoleType::Spectator;
}

JoinType ToJoinType(std::string_view name) {
    // A word other than "private" makes the room public.
    return EqualsIgnoringCase(name, "private") ? JoinType::Private : JoinType::Public;
}

std::string_view WireName(RoleType role) {
    return role == RoleType::Player ? "player" : "spectator";
}

std::string_view WireName(JoinType joinType) {
    return joinType == JoinType::Private ? "private" : "open";
}

}  // namespace dezaz::rooms
