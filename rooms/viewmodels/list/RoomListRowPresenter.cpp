/*
 * Turns a room record into the texts and flags of its list row. It keeps no state, so the same
 * record gives the same row.
 */
#include "rooms/viewmodels/list/RoomListRowPresenter.h"

#include "engine/base/Strings.h"

namespace dezaz::rooms {
namespace {

const char* StatusWord(RoomStatus status) {
    switch (status) {
        case RoomStatus::Active: return "فعال";
        case RoomStatus::Starting: return "آماده بازی";
        case RoomStatus::InMatch: return "در حال بازی";
        case RoomStatus::Closed: return "بسته شده";
    }
    // Reached only by a value outside the four named ones.
    return "";
}

}  // namespace

// With 3 seated of 10, the player label reads 3/10 in Persian digits. An Active room still gets
// its status word, but no ribbon; Starting has the green one, and InMatch alone disables joining.
RoomListRowPresentationModel RoomListRowPresenter::Present(const RoomSummary& room) {
    return {.HostLabel = "سازنده : " + Isolate(room.HostName),
            .PlayerCountLabel = ToPersianDigits(Format("{}/{}", room.TableParticipantCount, room.MaxTableParticipants)),
            .SpectatorCountLabel = PersianNumber(room.MemberCount),
            .StatusLabel = StatusWord(room.Status),
            .ShowStatusRibbon = room.Status != RoomStatus::Active,
            .UseGreenRibbon = room.Status == RoomStatus::Starting,
            .IsJoinEnabled = room.Status != RoomStatus::InMatch};
}

}  // namespace dezaz::rooms
