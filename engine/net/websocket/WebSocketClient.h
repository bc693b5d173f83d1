#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/net/websocket/WebSocket.h"

namespace dezaz {

// One connection, opened by the constructor. The handlers run on the main thread, in order, never inside a call of
// this class and never after its end; a handler may destroy the client. onClose comes once and last, also when the
// connection never opened. Destroying the client closes the connection after what was sent has gone out.
class WebSocketClient final {
public:
    struct Options {
        std::string url;
        WebSocketHeaders headers;
        WebSocketLimits limits;
        // PEM text of an authority to trust instead of the system's.
        std::string trustedAuthority;
    };

    struct Handlers {
        std::function<void()> onOpen;
        std::function<void(const WebSocketMessage&)> onMessage;
        std::function<void(const WebSocketClosure&)> onClose;
    };

    WebSocketClient(const Options& options, Handlers handlers);
    ~WebSocketClient();
    WebSocketClient(const WebSocketClient&) = delete;
    WebSocketClient& operator=(const WebSocketClient&) = delete;

    bool IsOpen() const;
    // What is sent before the connection is open waits for it; what is sent after its end is dropped.
    void SendText(std::string text);
    void SendBinary(std::string bytes);
    void Close();

private:
    struct Link;
    void Send(WebSocketMessage message);

    std::shared_ptr<Link> link_;
};

}  // namespace dezaz
