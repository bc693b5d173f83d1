/*
 * Takes one WebSocket connection from TCP through optional TLS and the upgrade to messages and the
 * goodbye. Each step starts an asynchronous operation whose completion goes through Then, which
 * moves on to the next step or ends the session. state_ moves only forward, from Opening to Open,
 * Closing and Ended, and can jump to Ended from any of them. All of this runs on one network
 * thread without locks, and the session must be owned by a shared_ptr, since its operations share
 * it.
 */
#include "engine/net/websocket/WebSocketSession.h"

#include <boost/asio/connect.hpp>
#include <boost/asio/post.hpp>
#include <boost/beast/http/read.hpp>

namespace dezaz {

namespace asio = boost::asio;
namespace websocket = boost::beast::websocket;

WebSocketSession::WebSocketSession(TransportStream::Socket socket, TlsContext tls, const WebSocketLimits& limits,
                                   Events events)
    : tls_(std::move(tls)),
      stream_(std::move(socket)),
      resolver_(stream_.get_executor()),
      deadline_(stream_.get_executor()),
      limits_(limits),
      events_(std::move(events)) {
    stream_.read_message_max(limits.maxMessageBytes);
    stream_.auto_fragment(false);
    // Beast's own handshake limit is off because deadline_ also covers what comes before the
    // upgrade: name lookup, TCP and TLS.
    stream_.set_option(websocket::stream_base::timeout{.handshake_timeout = websocket::stream_base::none(),
                                                       .idle_timeout = ToClockDuration(limits.silenceSeconds),
                                                       .keep_alive_pings = true});
}

// The completion of an operation: goes on with the step, or ends the session with the operation's error.
template <class Step>
auto WebSocketSession::Then(Step step) {
    return [this, self = shared_from_this(), step](ErrorCode error, auto&&... results) {
        // Closing the socket in End makes pending operations complete with an error; these late
        // completions stop here.
        if (state_ == State::Ended) return;
        if (error == websocket::error::closed) return End({WebSocketClosure::Cause::Closed, error.message()});
        if (error) return Abort(error.message());
        step(results...);
    };
}

void WebSocketSession::Connect(WebSocketUrl url, WebSocketHeaders headers) {
    for (const auto& [name, value] : headers) {
        if ((name + value).find_first_of("\r\n") != std::string::npos) return Abort("A header holds a line break");
    }
    stream_.set_option(websocket::stream_base::decorator([headers](websocket::request_type& request) {
        for (const auto& [name, value] : headers) request.set(name, value);
    }));
    url_ = std::move(url);
    LimitHandshake();
    resolver_.async_resolve(url_.host, url_.port, Then([this](const auto& addresses) {
                                asio::async_connect(
                                    stream_.next_layer().next_layer(), addresses,
                                    Then([this](const auto&) { tls_ ? SecureAsClient() : UpgradeAsClient(); }));
                            }));
}

void WebSocketSession::Accept() {
    LimitHandshake();
    if (!tls_) return UpgradeAsServer();
    auto& tls = stream_.next_layer().UseTls(*tls_);
    tls.async_handshake(asio::ssl::stream_base::server, Then([this] { UpgradeAsServer(); }));
}

WebSocketHandshake WebSocketSession::Handshake() const {
    WebSocketHandshake handshake{std::string(upgrade_.target())};
    // emplace keeps the first of several fields with the same name, and names keep the spelling of
    // the client.
    for (const auto& field : upgrade_) handshake.headers.emplace(field.name_string(), field.value());
    return handshake;
}

void WebSocketSession::Send(WebSocketMessage message) {
    if (state_ != State::Opening && state_ != State::Open) return;
    // The message being written still counts: with a limit of 16 MiB, 15 MiB unwritten and 2 MiB
    // more make 17, which ends the session.
    queuedBytes_ += message.data.size();
    if (queuedBytes_ > limits_.maxQueuedBytes) return Abort("The peer does not read what is sent");
    outgoing_.push_back(std::move(message));
    // More than one entry means that a write is under way, and its completion takes the next;
    // Beast allows one at a time.
    if (state_ == State::Open && outgoing_.size() == 1) Write();
}

void WebSocketSession::Close() {
    if (state_ == State::Opening) {
        closesOnceOpen_ = true;
        // With messages queued, the session still opens, sends them and then says goodbye.
        if (outgoing_.empty()) Abort("Closed before it was open");
    }
    if (state_ != State::Open) return;
    state_ = State::Closing;
    LimitHandshake();
    if (outgoing_.empty()) Write();
}

void WebSocketSession::Abort(std::string reason) {
    using Cause = WebSocketClosure::Cause;
    End({state_ == State::Opening ? Cause::NeverOpened : Cause::Lost, std::move(reason)});
}

void WebSocketSession::LimitHandshake() {
    deadline_.expires_after(ToClockDuration(limits_.handshakeSeconds));
    deadline_.async_wait([this, self = shared_from_this()](ErrorCode cancelled) {
        // The timer may have fired just before it was cancelled, so the state is checked too.
        if (!cancelled && state_ != State::Open) Abort("The handshake timed out");
    });
}

void WebSocketSession::SecureAsClient() {
    auto& tls = stream_.next_layer().UseTls(*tls_);
    ErrorCode isName;
    asio::ip::make_address(url_.host, isName);
    if (isName) SSL_set_tlsext_host_name(tls.native_handle(), url_.host.c_str());
    tls.set_verify_mode(asio::ssl::verify_peer);
    tls.set_verify_callback(asio::ssl::host_name_verification(url_.host));
    tls.async_handshake(asio::ssl::stream_base::client, Then([this] { UpgradeAsClient(); }));
}

void WebSocketSession::UpgradeAsClient() {
    stream_.async_handshake(url_.authority, url_.target, Then([this] { OnUpgraded(); }));
}

void WebSocketSession::UpgradeAsServer() {
    // The request is read here rather than by Beast, so that upgrade_ keeps the target and headers
    // for Handshake().
    boost::beast::http::async_read(stream_.next_layer(), incoming_, upgrade_, Then([this](size_t) {
                                       incoming_.clear();
                                       stream_.async_accept(upgrade_, Then([this] { OnUpgraded(); }));
                                   }));
}

void WebSocketSession::OnUpgraded() {
    deadline_.cancel();
    ErrorCode ignored;
    stream_.next_layer().next_layer().set_option(asio::ip::tcp::no_delay(true), ignored);
    state_ = State::Open;
    // Completions do not run inside the call that starts the operation, so onOpen below still
    // comes before the first message.
    Read();
    // Must precede Close, which counts on a write being under way when the queue is not empty.
    if (!outgoing_.empty()) Write();
    if (closesOnceOpen_) Close();
    events_.onOpen();
}

void WebSocketSession::Read() {
    stream_.async_read(incoming_, Then([this](size_t size) {
                           WebSocketMessage message{
                               std::string(static_cast<const char*>(incoming_.data().data()), size),
                               stream_.got_text() ? WebSocketPayload::Text : WebSocketPayload::Binary};
                           incoming_.clear();
                           events_.onMessage(std::move(message));
                           if (state_ != State::Ended) Read();
                       }));
}

void WebSocketSession::Write() {
    // Callers arrive with an empty queue only when Closing, so this is the goodbye.
    if (outgoing_.empty()) {
        stream_.async_close(websocket::close_code::normal,
                            Then([this] { End({WebSocketClosure::Cause::Closed, "Closed by this side"}); }));
        return;
    }
    stream_.text(outgoing_.front().kind == WebSocketPayload::Text);
    // The buffer refers to the message without copying it, so the message stays at the front until
    // it is written; push_back on a deque does not move it.
    stream_.async_write(asio::buffer(outgoing_.front().data), Then([this](size_t) {
                            queuedBytes_ -= outgoing_.front().data.size();
                            outgoing_.pop_front();
                            if (!outgoing_.empty() || state_ == State::Closing) Write();
                        }));
}

void WebSocketSession::End(WebSocketClosure closure) {
    if (state_ == State::Ended) return;
    // Once the goodbye has begun, even a socket error or the deadline counts as Closed.
    if (state_ == State::Closing) closure.cause = WebSocketClosure::Cause::Closed;
    state_ = State::Ended;
    ErrorCode ignored;
    stream_.next_layer().next_layer().close(ignored);
    resolver_.cancel();
    deadline_.cancel();
    // Posted, so that onClose does not run inside the Send or Abort that led here.
    asio::post(stream_.get_executor(),
               [self = shared_from_this(), closure = std::move(closure)] { self->events_.onClose(closure); });
}

}  // namespace dezaz
