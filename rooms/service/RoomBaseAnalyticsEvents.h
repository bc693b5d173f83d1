#pragma once

#include <string>

namespace dezaz::rooms {

enum class RoomBaseAnalyticsEventType {
    RoomCreation,
    JoinVip,
    JoinNormal,
    OwnershipTransferred,
    PlayerKickedOut,
    PlayerSelectedAsModerator,
    MatchStarted,
    MatchFinished,
    MatchPaidByOnePlayer,
    TutorialStepShown,
};

namespace RoomBaseAnalyticsEvents {
// Only a creation and a tutorial step carry the id; a step's is its name.
void Propagate(RoomBaseAnalyticsEventType type, const std::string& customId = {});
void PropagateRoomCreation(bool isVip, std::string_view duration);
void PropagateRoomJoin(bool isVip);
// "24h", "1h30m" or "7d" from a plan's duration, in words or as a time span. Empty when it tells no length.
std::string NormalizeDuration(std::string_view duration);
}  // namespace RoomBaseAnalyticsEvents

}  // namespace dezaz::rooms
