#pragma once

#include "engine/async/Promise.h"
#include "engine/net/socketio/SocketIoManager.h"
#include "rooms/domain/RoomPorts.h"
#include "rooms/realtime/RoomEventReader.h"

namespace dezaz::rooms {

// The room server's Socket.IO channel. It only says which room it is in; all else goes by REST. Made by
// std::make_shared, and not connected until somebody asks.
class ZezuvEviSocketClient final : public Object, public ZezuvEviRealtimeConnection {
public:
    // Throws for a blank token.
    ZezuvEviSocketClient(std::string_view serverUrl, const std::string& token);

    // Without an address of its own, the socket is on the backend's host.
    static std::string ResolveRealtimeBaseUrl(const std::string& baseUrl, const std::string& socketUrl);

    bool IsConnected() const override { return socket_.IsConnected(); }
    std::string LastJoinedRoomId() const override { return lastJoinedRoomId_; }
    Task<> Connect() override;
    void Disconnect(bool leaveRoom) override;
    void JoinRoom(const std::string& roomId) override;
    void LeaveRoom(const std::string& roomId) override;

private:
    void OnConnected();
    void OnDown(const std::string& reason);
    void SendJoin();

    SocketIoManager manager_;
    SocketIoSocket& socket_;
    RoomEventReader reader_{events};
    std::optional<Promise<>> connecting_;
    std::string lastJoinedRoomId_;
};

}  // namespace dezaz::rooms
