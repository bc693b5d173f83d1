#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "rooms/domain/RoomEnums.h"

namespace dezaz::rooms {

// The room that the tutorial pretends to create. No server knows it.
inline constexpr std::string_view tutorialRoomId = "tutorial-created-room";

struct RoomSummary {
    bool IsPrivate() const { return JoinType == JoinType::Private; }

    std::string RoomId;
    std::string Name;
    std::string HostName;
    std::string HostProfileTheme;
    // The owner's avatar.
    std::string RoomImage;
    int MemberCount = 0;
    int TableParticipantCount = 0;
    bool HasGod = false;
    rooms::JoinType JoinType = JoinType::Public;
    RoomStatus Status = RoomStatus::Active;
    bool IsReadyToPlay = false;
    DateTime EndTime;
    bool IsVip = false;
    bool CanJoinViaDeepLink = false;
    std::string DeepLinkCode;
    int MaxTableParticipants = 10;

    // An update from the socket may be partial. These tell what it really said; blank texts and a zero time say
    // nothing either. The host and the counts come with a whole record only.
    bool HasRecord = false;
    std::optional<bool> HasGodState;
    std::optional<RoomStatus> StatedStatus;
    std::optional<rooms::JoinType> StatedJoinType;
    std::optional<bool> StatedDeepLink;
    std::optional<bool> StatedVip;
    // 1 when somebody sat down, -1 when somebody got up.
    int TableParticipantCountDelta = 0;
};

struct RoomListFilter {
    std::string Query;
    RoomListTabType Tab = RoomListTabType::All;
};

struct RoomListPage {
    std::vector<RoomSummary> Rooms;
    // The cursors of the pages after and before this one.
    std::optional<double> NextMaxScore;
    std::optional<double> PreviousMinScore;
};

}  // namespace dezaz::rooms
