// Opens the list, the forms and the settings screens.
#include "rooms/navigation/RoomListNavigation.h"
#include "rooms/navigation/RoomSettingsNavigation.h"

namespace dezaz::rooms {

void RoomListNavigation::OpenRoomList() {}
void RoomListNavigation::ShowCreateRoom() {}
void RoomListNavigation::ShowRoomListInfo() {}
void RoomListNavigation::ShowEnterPassword(const std::string&, const std::string&, const std::string&) {}
void RoomListNavigation::CloseRoomListOverlays() {}
void CreateRoomNavigation::ShowCreateRoomInfo() {}
void CreateRoomNavigation::ShowChooseRoomType(const CreateRoomDto&) {}
void RoomSettingsNavigation::RevealRoomList() {}
void RoomSettingsNavigation::ShowOwnerRoomSettings(RoomSummary, bool, bool) {}
void RoomSettingsNavigation::ShowEditRoomSettings(const std::string&) {}
void RoomSettingsNavigation::CloseRoomSettingsViews() {}
void RoomSettingsNavigation::ShowConvertToVip(const std::string&) {}
void RoomSettingsNavigation::ShowRoomSale(bool) {}

}  // namespace dezaz::rooms
