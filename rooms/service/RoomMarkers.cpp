/*
 * Keeps three room ids as small text files in the account's folder, one file to a marker. The
 * functions of the three namespaces pass straight to a shared RoomMarker, which does the reading,
 * writing and removing. RoomReturnIntent stands apart, as it lives in memory only.
 */
#include "rooms/service/RoomMarkers.h"

#include "data/store/ScratchStorage.h"
#include "engine/base/Files.h"
#include "engine/base/Strings.h"

namespace dezaz::rooms {
namespace {

struct RoomMarker {
    // Asks for the account folder at each call instead of keeping it, so the constants below hold
    // nothing but a name.
    std::string Path() const {
        return Format("{}/RoomBasedFeature/RoomBasedFeature.{}.txt", data::AccountFolder(), name);
    }
    // A file that is missing or cannot be read gives the same empty text as a blank one.
    std::string Get() const { return Trim(ReadFile(Path()).value_or("")); }
    void Clear() const { RemovePath(Path()); }
    // A blank id removes the file. The outcome of the write is dropped on purpose, so callers do
    // not learn of a failure.
    void Set(std::string_view roomId) const { IsBlank(roomId) ? Clear() : (void)WriteFileAtomically(Path(), roomId); }

    std::string_view name;
};

constexpr RoomMarker joinedRoomMarker{"JoinedRoomId"};
constexpr RoomMarker ownedRoomMarker{"OwnerRoomId"};
constexpr RoomMarker startedRoomMarker{"ActiveMatchRoomId"};

}  // namespace

void RoomMembershipPrefs::SetJoinedRoomId(std::string_view roomId) {
    joinedRoomMarker.Set(roomId);
}

void RoomMembershipPrefs::ClearJoinedRoomId() {
    joinedRoomMarker.Clear();
}

std::string RoomMembershipPrefs::GetJoinedRoomId() {
    return joinedRoomMarker.Get();
}

bool RoomMembershipPrefs::HasJoinedRoomId() {
    return !GetJoinedRoomId().empty();
}

void RoomOwnerPrefs::SetOwnerRoomId(std::string_view roomId) {
    ownedRoomMarker.Set(roomId);
}

void RoomOwnerPrefs::ClearOwnerRoomId() {
    ownedRoomMarker.Clear();
}

std::string RoomOwnerPrefs::GetOwnerRoomId() {
    return ownedRoomMarker.Get();
}

bool RoomOwnerPrefs::HasOwnerRoomId() {
    return !GetOwnerRoomId().empty();
}

void RoomBasedMatchPrefs::MarkStartedFromRoom(std::string_view roomId) {
    // Checked here because Set would take a blank id as an order to clear the earlier mark.
    if (!IsBlank(roomId)) startedRoomMarker.Set(roomId);
}

void RoomBasedMatchPrefs::ClearStartedRoom() {
    startedRoomMarker.Clear();
}

std::string RoomBasedMatchPrefs::GetStartedRoomId() {
    return startedRoomMarker.Get();
}

// Reads before it clears, so one mark is handed out once: a second call gives an empty id unless a
// new match was marked in between.
std::string RoomBasedMatchPrefs::ConsumeStartedRoomId() {
    std::string roomId = GetStartedRoomId();
    ClearStartedRoom();
    return roomId;
}

bool RoomReturnIntent::ShouldOpenMyRoomOnMetaLoad() const {
    return !IsBlank(RoomId);
}

}  // namespace dezaz::rooms
