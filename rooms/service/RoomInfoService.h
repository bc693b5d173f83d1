#pragma once

#include "engine/json/JsonNode.h"
#include "rooms/domain/RoomValues.h"

namespace dezaz::rooms {

// The help cards of the list and of the create form: the server's where it has any, else our own.
class RoomInfoService {
public:
    void ApplyConfig(const JsonNode& roomConfig);
    std::vector<RoomInfo> GetCreateRoomInfo() const;
    std::vector<RoomInfo> GetRoomListInfo() const;

private:
    std::vector<RoomInfo> createRoomInfo_;
    std::vector<RoomInfo> roomListInfo_;
};

std::vector<RoomListTab> RoomListTabs();

}  // namespace dezaz::rooms
