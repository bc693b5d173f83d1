#pragma once

// Private to this folder: it brings in all of Beast.

#include "engine/net/websocket/TransportStream.h"
#include "engine/net/websocket/WebSocket.h"
#include "engine/net/websocket/WebSocketUrl.h"

#include <boost/asio/steady_timer.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/websocket/stream.hpp>
#include <deque>
#include <functional>
#include <memory>

namespace dezaz {

// One end of a connection, client or server. Lives on its network thread and is kept alive by its pending
// operations. onClose comes exactly once, last, and never inside a call of this class.
class WebSocketSession final : public std::enable_shared_from_this<WebSocketSession> {
public:
    using TlsContext = std::shared_ptr<boost::asio::ssl::context>;

    struct Events {
        std::function<void()> onOpen;
        std::function<void(WebSocketMessage)> onMessage;
        std::function<void(WebSocketClosure)> onClose;
    };

    // Without a TLS context the connection is plain.
    WebSocketSession(TransportStream::Socket socket, TlsContext tls, const WebSocketLimits& limits, Events events);

    void Connect(WebSocketUrl url, WebSocketHeaders headers);
    void Accept();
    // Of an accepted session that is open.
    WebSocketHandshake Handshake() const;
    void Send(WebSocketMessage message);
    // Says goodbye once everything queued has been written.
    void Close();
    void Abort(std::string reason);

private:
    enum class State { Opening, Open, Closing, Ended };
    using ErrorCode = boost::system::error_code;

    template <class Step>
    auto Then(Step step);

    void LimitHandshake();
    void SecureAsClient();
    void UpgradeAsClient();
    void UpgradeAsServer();
    void OnUpgraded();
    void Read();
    void Write();
    void End(WebSocketClosure closure);

    TlsContext tls_;
    boost::beast::websocket::stream<TransportStream, false> stream_;
    boost::asio::ip::tcp::resolver resolver_;
    boost::asio::steady_timer deadline_;
    boost::beast::flat_buffer incoming_;
    boost::beast::http::request<boost::beast::http::empty_body> upgrade_;
    std::deque<WebSocketMessage> outgoing_;
    size_t queuedBytes_ = 0;
    WebSocketLimits limits_;
    WebSocketUrl url_;
    Events events_;
    State state_ = State::Opening;
    bool closesOnceOpen_ = false;
};

inline std::chrono::steady_clock::duration ToClockDuration(double seconds) {
    return std::chrono::duration_cast<std::chrono::steady_clock::duration>(std::chrono::duration<double>(seconds));
}

}  // namespace dezaz
