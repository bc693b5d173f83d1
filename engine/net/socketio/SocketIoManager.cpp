/*
 * Keeps one WebSocket open for several Socket.IO namespaces and dials again when it is lost. Start
 * dials, the server's handshake marks the connection as open and lets the sockets join, and later
 * messages go to the socket of their namespace. Closures, silence and unreadable handshakes all
 * end in OnLost, which decides whether Reconnect follows. Each connection's waits share a token
 * from waits_, and HangUp cancels them together with the transport.
 */
#include "engine/net/socketio/SocketIoManager.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/net/http/Url.h"
#include "engine/net/websocket/WebSocketClient.h"

namespace dezaz {
namespace {

// The first character of an Engine.IO packet.
enum EnginePacket : char { Handshake = '0', Goodbye = '1', Ping = '2', Pong = '3', Message = '4' };

// Empty for an address that cannot be read, which then fails like any unreachable one.
std::string HandshakeUrl(std::string_view address, const SocketIoOptions& options) {
    const auto url = Url::Parse(address);
    if (!url) return {};
    std::string text =
        Format("{}://{}{}{}{}?EIO=4&transport=websocket", url->scheme, url->host,
               url->port ? Format(":{}", url->port) : "", options.path, options.path.ends_with('/') ? "" : "/");
    if (!url->query.empty()) text += "&" + url->query;
    for (const auto& [name, value] : options.query) text += Format("&{}={}", Url::Escape(name), Url::Escape(value));
    return text;
}

int ReconnectionDelay(const SocketIoOptions& options, int failedAttempts) {
    // With the defaults, no failed attempt gives 1000 ms, spread over 500 to 1500. Three give
    // 8000, spread over 4000 to 12000 and then cut to 5000. The exponent stops at 20 to keep the
    // number in bounds however long the server is away.
    const double doubled = std::ldexp(options.reconnectionDelayMilliseconds, std::min(failedAttempts, 20));
    const double moved = doubled * (1 + Random::Range(-options.randomizationFactor, options.randomizationFactor));
    return static_cast<int>(std::min<double>(moved, options.reconnectionDelayMaxMilliseconds));
}

}  // namespace

SocketIoManager::SocketIoManager(std::string_view address, SocketIoOptions options)
    : options_(std::move(options)), url_(HandshakeUrl(address, options_)) {
    if (options_.autoConnect) Start();
}

SocketIoManager::~SocketIoManager() = default;

SocketIoSocket& SocketIoManager::GetSocket(const std::string& space) {
    const std::string name = space.starts_with('/') ? space : "/" + space;
    // An existing socket is kept, and "social" and "/social" name the same one. Map nodes do not
    // move, so the returned reference stays good when more namespaces are added.
    SocketIoSocket& socket = sockets_.try_emplace(name, *this, name).first->second;
    if (isOpen_) socket.Join();
    return socket;
}

void SocketIoManager::Open() {
    Start();
    ForEachSocket(&SocketIoSocket::Connect);
}

void SocketIoManager::Close() {
    // The farewells go out first, because Send drops everything once HangUp has cleared isOpen_.
    for (auto& [space, socket] : sockets_) {
        if (socket.IsConnected()) Send({SocketIoPacket::Type::Disconnect, space});
    }
    isStarted_ = false;
    HangUp();
    ForEachSocket(&SocketIoSocket::Disconnect);
}

void SocketIoManager::Start() {
    // Also true while a reconnection is waiting, so opening again then neither dials early nor
    // resets the count of attempts.
    if (std::exchange(isStarted_, true)) return;
    attempts_ = 0;
    Dial();
}

void SocketIoManager::Dial() {
    transport_ = std::make_unique<WebSocketClient>(
        WebSocketClient::Options{.url = url_,
                                 .headers = options_.headers,
                                 .limits = {.handshakeSeconds = options_.connectTimeoutMilliseconds / 1000.0}},
        WebSocketClient::Handlers{
            .onMessage = [this](const WebSocketMessage& message) { OnMessage(message); },
            .onClose = [this](const auto& closure) { OnLost(isOpen_ ? "transport close" : closure.reason); }});
    // Must precede the watch, which would otherwise compare with the deadline of an earlier
    // connection, or with none, and give up at once.
    ExpectNewsWithin(options_.connectTimeoutMilliseconds);
    WatchForSilence(waits_.Token());
}

void SocketIoManager::Send(const SocketIoPacket& packet) {
    if (isOpen_) transport_->SendText(char(Message) + packet.Dump());
}

JsonNode SocketIoManager::AuthPayload() const {
    return options_.auth ? options_.auth() : JsonNode();
}

void SocketIoManager::OnMessage(const WebSocketMessage& message) {
    if (message.kind != WebSocketPayload::Text || message.data.empty()) return;
    const auto rest = std::string_view(message.data).substr(1);
    // The handshake is the one packet accepted before the connection is open.
    if (message.data[0] == Handshake) return OnHandshake(rest);
    if (!isOpen_) return;

    // Whatever its kind, a text packet proves that the server is alive and moves the deadline.
    ExpectNewsWithin(silenceMilliseconds_);
    if (message.data[0] == Ping) return transport_->SendText({Pong});
    if (message.data[0] == Goodbye) return OnLost("transport close");
    if (message.data[0] != Message) return;

    const auto packet = SocketIoPacket::Parse(rest);
    if (!packet) return Log::Warning("[SocketIoManager] Dropped a packet that is malformed or binary");
    if (const auto socket = sockets_.find(packet->space); socket != sockets_.end()) socket->second.OnPacket(*packet);
}

void SocketIoManager::OnHandshake(std::string_view text) {
    const JsonNode handshake = JsonNode::Parse(text).ValueOr({});
    if (!handshake["sid"].IsString()) return OnLost("The handshake cannot be read");
    const auto milliseconds = [&](const char* key) { return std::clamp(handshake[key].AsInt(25'000), 0, 3'600'000); };
    // The server may stay silent for one interval plus its timeout: 25,000 and 20,000 ms allow 45
    // s. Each part is clamped to between 0 and one hour, so the sum fits an int.
    silenceMilliseconds_ = milliseconds("pingInterval") + milliseconds("pingTimeout");
    ExpectNewsWithin(silenceMilliseconds_);
    isOpen_ = true;
    attempts_ = 0;
    ForEachSocket(&SocketIoSocket::Join);
}

// The reason is taken by value, since HangUp destroys the transport from which it may come.
void SocketIoManager::OnLost(std::string reason) {
    HangUp();
    // Settled before the listeners run, so that one of them may close the manager or open it again.
    const bool isWanted = std::ranges::any_of(
        sockets_, [](const auto& entry) { return entry.second.state_ != SocketIoSocket::State::Left; });
    const bool shouldRetry = options_.reconnection && isWanted;
    // The first connection does not count as an attempt. With a limit of 2 there are two further
    // dials, and the loss after the second finds attempts_ at 2 and gives up.
    const bool isUsedUp = attempts_ >= options_.reconnectionAttempts;
    isStarted_ = shouldRetry && !isUsedUp;
    // Takes its token after HangUp has replaced waits_; an earlier one would already be cancelled.
    if (isStarted_) Reconnect(waits_.Token());

    const LifeToken life = Life();
    ForEachSocket([&](SocketIoSocket& socket) { socket.OnTransportLost(reason); });
    // A listener may have destroyed the manager, so life is checked before any member is touched.
    if (life.IsAlive() && shouldRetry && isUsedUp) reconnectFailed.Emit();
}

void SocketIoManager::HangUp() {
    isOpen_ = false;
    transport_.reset();
    // New waits are in place before the old ones are cancelled, so whatever the cancelling sets
    // off finds the fresh source.
    std::exchange(waits_, {}).Cancel();
}

// The server's pings follow the wall clock, whatever drives the frames.
void SocketIoManager::ExpectNewsWithin(int milliseconds) {
    silenceDeadline_ = std::chrono::steady_clock::now() + std::chrono::milliseconds(milliseconds);
}

Task<> SocketIoManager::WatchForSilence(CancellationToken token) {
    // One watch serves the whole connection: it reads the deadline anew at each check, so news
    // only has to move silenceDeadline_.
    co_await Until(
        [this, token] { return token.IsCancelled() || std::chrono::steady_clock::now() > silenceDeadline_; });
    if (!token.IsCancelled()) OnLost(isOpen_ ? "ping timeout" : "timeout");
}

Task<> SocketIoManager::Reconnect(CancellationToken token) {
    co_await RealSeconds(ReconnectionDelay(options_, attempts_) / 1000.0);
    if (token.IsCancelled()) co_return;
    Dial();
    reconnectAttempted.Emit(++attempts_);
}

void SocketIoManager::ForEachSocket(const Callback<SocketIoSocket&>& step) {
    const LifeToken life = Life();
    for (auto& [space, socket] : sockets_) {
        RunLoggingFailure([&] { step(socket); });
        // The step may have destroyed the manager and the map with it, so the loop must not
        // advance before this check.
        if (!life.IsAlive()) return;
    }
}

}  // namespace dezaz
