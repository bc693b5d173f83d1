#pragma once

#include <chrono>
#include <limits>
#include <memory>

#include "engine/async/Tasks.h"
#include "engine/net/socketio/SocketIoSocket.h"
#include "engine/net/websocket/WebSocket.h"

namespace dezaz {

class WebSocketClient;

struct SocketIoOptions {
    bool autoConnect = true;
    std::string path = "/socket.io/";
    // These two go with the handshake of every connection.
    std::map<std::string, std::string> query;
    WebSocketHeaders headers;
    // Gives the object with which a namespace is joined; asked at every join.
    std::function<JsonNode()> auth;
    int connectTimeoutMilliseconds = 20000;

    bool reconnection = true;
    int reconnectionAttempts = std::numeric_limits<int>::max();
    // Doubles with every failed attempt, is moved by up to the factor either way, and is cut to the maximum.
    int reconnectionDelayMilliseconds = 1000;
    int reconnectionDelayMaxMilliseconds = 5000;
    float randomizationFactor = 0.5f;
};

// A Socket.IO connection (Engine.IO 4, over WebSocket only, JSON payloads only) and its namespaces.
//
//   SocketIoManager manager("https://host:3000", {.query = {{"token", token}}});
//   SocketIoSocket& social = manager.GetSocket("/social");
//   social.On("get_chat", Bind(this, &Chat::OnMessage));
//
// Destroying it closes the connection and calls nobody.
class SocketIoManager final : public Object {
public:
    // Of the address, the scheme, the host, the port and the query count.
    explicit SocketIoManager(std::string_view address, SocketIoOptions options = {});
    ~SocketIoManager() override;

    // Carries the number of the attempt, from 1.
    Signal<int> reconnectAttempted;
    // The attempts are used up; only Open starts again.
    Signal<> reconnectFailed;

    // Made on first use; it joins as soon as the connection is open.
    SocketIoSocket& GetSocket(const std::string& space = "/");
    // Connects every namespace.
    void Open();
    void Close();
    bool IsOpen() const { return isOpen_; }

private:
    friend class SocketIoSocket;

    void Start();
    void Dial();
    void Send(const SocketIoPacket& packet);
    JsonNode AuthPayload() const;
    void OnMessage(const WebSocketMessage& message);
    void OnHandshake(std::string_view text);
    void OnLost(std::string reason);
    void HangUp();
    void ExpectNewsWithin(int milliseconds);
    Task<> WatchForSilence(CancellationToken token);
    Task<> Reconnect(CancellationToken token);
    void ForEachSocket(const Callback<SocketIoSocket&>& step);

    SocketIoOptions options_;
    std::string url_;
    std::map<std::string, SocketIoSocket> sockets_;
    std::unique_ptr<WebSocketClient> transport_;
    CancellationSource waits_;
    std::chrono::steady_clock::time_point silenceDeadline_;
    int silenceMilliseconds_ = 0;
    int attempts_ = 0;
    bool isStarted_ = false;
    bool isOpen_ = false;
};

}  // namespace dezaz
