#pragma once

#include "engine/net/websocket/WebSocketServer.h"
#include "standin/socketio/SocketSpace.h"

namespace dezaz::standin {

class Backend;
class World;

// The backend's Socket.IO side (Engine.IO 4, WebSocket only): one port for the namespaces of all SocketRoutes.
// Its tick is also the backend's, and runs what World::After has put off.
class SocketIoServer {
public:
    explicit SocketIoServer(Backend& backend) : backend_(backend) {}
    // A running handler still uses the transport.
    ~SocketIoServer() {
        if (transport_) transport_->Stop();
    }

    // Before anything else; 0 for any free port.
    void Listen(int port) { transport_.emplace(WebSocketServer::Options{.port = port}); }
    int Port() const { return transport_->Port(); }
    void Start();
    // With the world locked.
    SocketSpace& Space(const std::string& name);
    void Cut(int playerId);

private:
    void OnHandshake(SocketId id, const WebSocketHandshake& handshake);
    void OnPacket(World& world, SocketId id, const SocketIoPacket& packet);
    void OnClose(World& world, SocketId id);
    void OnTick(World& world, double seconds);

    void Admit(World& world, SocketId id, const SocketIoPacket& packet);
    void Deliver(World& world, SocketSpace& space, const Socket& socket, const SocketIoPacket& packet);
    void Dismiss(World& world, SocketSpace& space, SocketId id);
    void RunLeaversHooks(World& world, SocketSpace& space);

    Backend& backend_;
    // What each connection's handshake said. Only the transport's thread uses it.
    std::map<SocketId, Socket> connections_;
    std::map<std::string, SocketSpace> spaces_;
    double lastPingSeconds_ = 0;
    std::optional<WebSocketServer> transport_;
};

}  // namespace dezaz::standin
