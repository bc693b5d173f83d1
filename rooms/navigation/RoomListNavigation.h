#pragma once

#include "engine/async/Task.h"
#include "rooms/domain/RoomValues.h"

namespace dezaz::rooms {

// Opens what starts from the room list.
class RoomListNavigation : public Object {
public:
    // With a new view model, which loads the rooms.
    void OpenRoomList();
    void ShowCreateRoom();
    void ShowRoomListInfo();
    void ShowEnterPassword(const std::string& roomId, const std::string& roomName, const std::string& roomImageId);
    void ShowJoinFailed(const std::string& detailMessage);
    // For a room that the player has joined.
    void ShowRoomLobby(const RoomSummary& room);
    // Reads that room first, and counts the join.
    Task<> ShowJoinedRoom(std::string roomId);
    // The dialogs that lie over the list.
    void CloseRoomListOverlays();

    static std::string BuildDefaultRoomName(std::string_view playerName);
};

class CreateRoomNavigation : public Object {
public:
    void ShowCreateRoomInfo();
    void ShowChooseRoomType(const CreateRoomDto& room);
    // For a room that the player has just made, the tutorial's too.
    void ShowRoomLobby(const RoomSummary& room);
};

}  // namespace dezaz::rooms
