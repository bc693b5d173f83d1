/*
 * Leads from the room list into a lobby, and differs by arrival: the list reports a joined room,
 * room creation a created one, and OpenLobby acts on that difference.
 */
#include "rooms/navigation/RoomListNavigation.h"

#include "engine/base/Utf8.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/domain/RoomRules.h"
#include "rooms/navigation/RoomLobbyNavigation.h"
#include "rooms/service/RoomBaseAnalyticsEvents.h"
#include "rooms/views/ConfirmPopupView.h"

namespace dezaz::rooms {

void RoomListNavigation::ShowRoomLobby(const RoomSummary& room) {
    Services().lobbyNavigation->OpenLobby(room, RoomLobbyNavigation::Arrival::Joined);
}

void RoomListNavigation::ShowJoinFailed(const std::string& detailMessage) {
    ConfirmPopupView::Open("خطا در پیوستن به اتاق",
                           IsBlank(detailMessage) ? "فرآیند پیوستن به اتاق با خطا همراه شد" : detailMessage)
        .AddCloseButton("باشه");
}

Task<> RoomListNavigation::ShowJoinedRoom(std::string roomId) {
    const std::optional<RoomSummary> room = co_await Services().ReadJoinedRoom(roomId);
    if (!room) co_return ShowJoinFailed({});
    // Counted only once the room could be read; a failed read ends in the error popup and counts
    // nothing.
    RoomBaseAnalyticsEvents::PropagateRoomJoin(room->IsVip);
    ShowRoomLobby(*room);
}

std::string RoomListNavigation::BuildDefaultRoomName(std::string_view playerName) {
    if (IsBlank(playerName)) return "اتاق بازیکن";
    // The limit applies to the prefix and the name together, so a long player name loses its end
    // while the prefix stays whole.
    return std::string(TruncateUtf16(Format("اتاق_{}", playerName), longestRoomName));
}

void CreateRoomNavigation::ShowRoomLobby(const RoomSummary& room) {
    Services().lobbyNavigation->OpenLobby(room, RoomLobbyNavigation::Arrival::Created);
}

}  // namespace dezaz::rooms
