#pragma once

#include <string>

// What leads a player back to his room after a match, during which the room feature is torn down. The three markers
// are files and outlive the process. A failure of the file system counts as no marker.
namespace dezaz::rooms {

// The room that the player is a member of. A blank id clears it.
namespace RoomMembershipPrefs {
void SetJoinedRoomId(std::string_view roomId);
void ClearJoinedRoomId();
std::string GetJoinedRoomId();
bool HasJoinedRoomId();
}  // namespace RoomMembershipPrefs

// The room that he owns. A blank id clears it.
namespace RoomOwnerPrefs {
void SetOwnerRoomId(std::string_view roomId);
void ClearOwnerRoomId();
std::string GetOwnerRoomId();
bool HasOwnerRoomId();
}  // namespace RoomOwnerPrefs

// The room whose match this device has started. A blank id leaves an earlier mark.
namespace RoomBasedMatchPrefs {
void MarkStartedFromRoom(std::string_view roomId);
void ClearStartedRoom();
std::string GetStartedRoomId();
std::string ConsumeStartedRoomId();
}  // namespace RoomBasedMatchPrefs

// Asks for that room's lobby once the menu has loaded:  Global<RoomReturnIntent>()
struct RoomReturnIntent {
    void Set(std::string roomId) { RoomId = std::move(roomId); }
    void Clear() { RoomId.clear(); }
    bool ShouldOpenMyRoomOnMetaLoad() const;

    std::string RoomId;
};

}  // namespace dezaz::rooms
