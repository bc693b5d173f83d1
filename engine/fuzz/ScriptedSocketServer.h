#pragma once

#include <atomic>

#include "engine/base/Error.h"
#include "engine/loop/Engine.h"
#include "engine/loop/MainThread.h"
#include "engine/net/websocket/WebSocketServer.h"

namespace dezaz {

// A WebSocket server that says what it is told to the newest of its clients.
class ScriptedSocketServer {
public:
    // The answer, if any, to a client's text. Called on the server's thread.
    using Answer = std::function<std::string(const std::string&)>;

    // Every client is greeted with the greeting, unless that is empty.
    explicit ScriptedSocketServer(Answer answer = {}, const std::string& greeting = {}) {
        server_.Start({.onOpen =
                           [this, greeting](auto connection) {
                               newest_ = connection;
                               if (!greeting.empty()) server_.Send(connection, {greeting});
                           },
                       .onMessage =
                           [this, answer](auto connection, const WebSocketMessage& message) {
                               const std::string text = answer ? answer(message.data) : "";
                               if (!text.empty()) server_.Send(connection, {text});
                           },
                       .onClose = [this](auto connection) { newest_.compare_exchange_strong(connection, 0); }});
    }

    int Port() const { return server_.Port(); }
    bool HasClient() const { return newest_ != 0; }
    void Say(std::string data, WebSocketPayload kind = WebSocketPayload::Text) {
        server_.Send(newest_, {std::move(data), kind});
    }
    // Says goodbye, and steps the engine until the client has answered and dealt with all that came before.
    void Close(Engine& engine) {
        const WebSocketServer::ConnectionId leaving = newest_;
        server_.Close(leaving);
        // The client may have gone by itself, or be back at once.
        const auto hasLeft = [&] { return leaving == 0 || newest_ != leaving; };
        const OutsideWork work;
        Expect(engine.RunUntil(hasLeft, 20), "The client did not answer the goodbye");
        engine.Step();
    }

private:
    std::atomic<WebSocketServer::ConnectionId> newest_ = 0;
    WebSocketServer server_{{}};
};

}  // namespace dezaz
