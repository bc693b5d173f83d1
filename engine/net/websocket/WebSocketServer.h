#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "engine/net/websocket/WebSocket.h"

namespace dezaz {

// A server on a thread of its own, for the stand-in services; it needs no Engine. The handlers run on that thread,
// one at a time and never inside a call of this class, so a service that lives in them needs no locks.
class WebSocketServer final {
public:
    // Never 0 and never used twice.
    using ConnectionId = std::uint64_t;

    struct Options {
        std::string address = "127.0.0.1";
        // Any free port is taken for 0, and when this one is in use.
        int port = 0;
        WebSocketLimits limits;
        double tickSeconds = 0.05;
        // PEM texts; with them the server speaks wss.
        std::string certificate;
        std::string privateKey;
    };

    struct Handlers {
        std::function<void(ConnectionId)> onOpen;
        std::function<void(ConnectionId, const WebSocketMessage&)> onMessage;
        std::function<void(ConnectionId)> onClose;
        // Gets the seconds since the start.
        std::function<void(double)> onTick;
        // Comes just before onOpen.
        std::function<void(ConnectionId, const WebSocketHandshake&)> onHandshake;
    };

    // Throws Error when it cannot listen.
    explicit WebSocketServer(const Options& options);
    // Waits for the running handler and cuts all connections, without onClose.
    ~WebSocketServer();

    void Start(Handlers handlers);
    // Waits for the running handler; no other follows.
    void Stop();
    int Port() const;

    // From any thread. They take effect in the order of the calls; a connection that has ended is ignored.
    void Send(ConnectionId connection, WebSocketMessage message);
    void Close(ConnectionId connection);
    // Ends the connection without a goodbye, as a broken network would.
    void Cut(ConnectionId connection);
    // Runs the action on the server's thread and waits for it; what it throws is thrown here.
    void Run(const std::function<void()>& action);

private:
    class Listener;
    std::unique_ptr<Listener> listener_;
};

}  // namespace dezaz
