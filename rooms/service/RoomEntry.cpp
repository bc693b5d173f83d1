/*
 * Brings up what a lobby needs, one step after the other: Enter waits for the game server before
 * it joins the channel, so a failure there leaves the caches as they were.
 */
#include "rooms/service/RoomEntry.h"

namespace dezaz::rooms {

Task<> RoomEntry::ConnectGameServer() const {
    return gameServer->IsConnected() ? Task<>() : gameServer->ConnectAsync();
}

// Static and given the entry by value, so that the coroutine holds its own pointers across the
// wait.
Task<> RoomEntry::JoinChannel(RoomEntry entry, std::string roomId) {
    entry.api->InvalidateMyRoomCache();
    entry.api->InvalidateTableCache();
    if (!entry.connection->IsConnected()) co_await entry.connection->Connect();
    entry.connection->JoinRoom(roomId);
}

Task<> RoomEntry::Enter(RoomEntry entry, std::string roomId) {
    co_await entry.ConnectGameServer();
    co_await JoinChannel(entry, std::move(roomId));
}

}  // namespace dezaz::rooms
