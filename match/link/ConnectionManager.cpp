/*
 * Opens, polls and closes the UDP socket of the game server link. ConnectAsync waits for its turn,
 * dials, and then watches isAccepted_ and socket_, which the listener callbacks change while Poll
 * pumps the socket once a frame. Refusals, losses, timeouts and requested disconnects meet in
 * Close, which resets the state before it tells the listeners.
 */
#include "match/link/ConnectionManager.h"

#include "data/store/DataFields.h"
#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "engine/loop/MainThread.h"

namespace dezaz::match {
namespace {

constexpr int farewellMilliseconds = 1000;

// The stored settings are -1 until a configuration has come.
UdpSettings StoredUdpSettings() {
    UdpSettings settings{.holdsTheClock = true};
    // Zero and negative values keep the default of UdpSettings: a stored -1 changes nothing, a
    // stored 15 becomes the setting.
    const auto take = [](int& setting, int stored) { setting = stored > 0 ? stored : setting; };
    take(settings.updateMilliseconds, data::Field<data::LiteNetLibNetworkTick>().value);
    take(settings.pingIntervalMilliseconds, data::Field<data::LiteNetLibPingInterval>().value);
    take(settings.disconnectTimeoutMilliseconds, data::Field<data::LiteNetLibConnectionTimeout>().value);
    return settings;
}

DisconnectedReason ReasonOf(UdpDisconnectReason reason) {
    switch (reason) {
        case UdpDisconnectReason::ConnectionFailed: return DisconnectedReason::ConnectionFailed;
        case UdpDisconnectReason::Timeout: return DisconnectedReason::Timeout;
        case UdpDisconnectReason::RemoteConnectionClose: return DisconnectedReason::ServerShutdown;
        case UdpDisconnectReason::DisconnectPeerCalled: return DisconnectedReason::UserRequested;
        case UdpDisconnectReason::ConnectionRejected: return DisconnectedReason::Kicked;
    }
    return DisconnectedReason::ConnectionLost;
}

// Lets the next connect or disconnect begin, however this one ends.
struct LinkTurn {
    // Members are built in the order of their declaration, so over exists when its task goes into
    // latest, and previous receives the task that stood there. With A, B and C asked in that
    // order, B waits for A and C waits for B.
    explicit LinkTurn(Task<>& latest) : previous(std::exchange(latest, over.GetTask())) {}
    ~LinkTurn() { over.Resolve(); }

    Promise<> over;
    Task<> previous;
    OutsideWork work;
};

}  // namespace

bool ConnectionManager::IsConnected() const {
    // isAccepted_ has to be tested first, because peer_ is null before the first dial and again
    // after Close.
    return isAccepted_ && peer_->GetState() == UdpPeer::State::Connected;
}

std::string ConnectionManager::ServerEndpoint() const {
    return isAccepted_ ? Format("{0}:{1}", peer_->Address(), peer_->Port()) : "";
}

Task<bool> ConnectionManager::ConnectAsync(std::string host, int port, std::string requestData, int timeoutMs) {
    Expect(!host.empty(), "Host cannot be null or empty");
    Expect(port >= 1 && port <= 65535, "Port must be between 1 and 65535");
    // Taken before the first wait, so that turns follow the order of the calls. Arguments that
    // fail the checks above take no turn.
    const LinkTurn turn(latestTurn_);
    co_await turn.previous;
    // The turn before may have connected already; that link is then kept and nothing is dialled.
    if (IsConnected()) co_return true;

    // A loss that no poll has reported yet.
    if (socket_) Close(DisconnectedReason::ConnectionLost);
    // After a successful dial the wait ends in one of three ways: acceptance sets isAccepted_, a
    // refusal or error runs Close and empties socket_, or timeoutMs passes and the socket is
    // closed here.
    if (const Result<> dialled = Dial(host, port, std::move(requestData)); !dialled) {
        Log::Error("Connection failed: {}", dialled.Message());
    } else if (!co_await Within(timeoutMs,
                                [self = Ref(this)] { return !self || self->isAccepted_ || !self->socket_; })) {
        Log::Error("Connection timeout after {0}ms", timeoutMs);
        Close(DisconnectedReason::Timeout);
    } else if (isAccepted_) {
        Log::Info("Successfully connected to {0}:{1}", host, port);
    } else {
        Log::Warning("Connection failed: {}", whyClosed_);
    }
    co_return isAccepted_;
}

Result<> ConnectionManager::Dial(const std::string& host, int port, std::string requestData) {
    const auto socket = std::make_shared<UdpManager>(static_cast<UdpEventListener&>(*this), StoredUdpSettings());
    if (!socket->Start()) return Failure{"Failed to start NetManager"};
    peer_ = socket->Connect(host, port, std::move(requestData));
    if (!peer_) return Failure{"Invalid IP address: " + host};
    // Stored only when both steps above have succeeded. A failed dial thus leaves socket_ null,
    // and ConnectAsync has nothing to close.
    socket_ = socket;
    Poll(socket);
    return {};
}

// Holds the socket weakly between frames, so the loop ends once Close has let go of it. The lock
// keeps it alive during PollEvents, where a callback may run Close and drop the manager's own
// pointer.
Task<> ConnectionManager::Poll(std::weak_ptr<UdpManager> socket) {
    while (!socket.expired()) {
        co_await NextFrame();
        if (const auto held = socket.lock()) RunLoggingFailure([&] { held->PollEvents(); });
    }
}

Task<> ConnectionManager::DisconnectAsync() {
    const LinkTurn turn(latestTurn_);
    co_await turn.previous;
    if (!socket_) co_return;

    Log::Info("Disconnecting from server: {}", ServerEndpoint());
    peer_->Disconnect();
    // Normally the peer's disconnect event reaches Close through Poll and ends this wait early.
    // The line below closes the socket only if that has not happened within the 1000 ms.
    co_await Within(farewellMilliseconds, [self = Ref(this)] { return !self || !self->socket_; });
    if (socket_) Close(DisconnectedReason::UserRequested);
}

void ConnectionManager::Send(std::string_view bytes) {
    Expect(isAccepted_ && peer_->Send(bytes), "There is no connection to the game server");
}

// Needs a socket, since socket_ is used without a test. The fields are reset before the signal
// goes out, so a handler that asks IsConnected gets false.
void ConnectionManager::Close(DisconnectedReason reason) {
    Log::Info("[ConnectionManager] Called Disconnect Reason:{0}", EnumName(reason));
    whyClosed_ = Format("Disconnected: {0}", EnumName(reason));
    isAccepted_ = false;
    peer_ = nullptr;
    std::exchange(socket_, nullptr)->Stop();
    RunLoggingFailure([&] { disconnected.Emit(reason); });
}

void ConnectionManager::OnPeerConnected(const Peer&) {
    // Must come before the signal: ServerEndpoint gives an empty text while this is false.
    isAccepted_ = true;
    connected.Emit(ServerEndpoint());
}

void ConnectionManager::OnPeerDisconnected(const Peer&, UdpDisconnectReason reason) {
    Close(ReasonOf(reason));
}

void ConnectionManager::OnNetworkError(const std::string& error) {
    Log::Error("Network error: {0}", error);
    // Listeners hear of the error first and of the disconnect after it, which Close reports as
    // ConnectionLost.
    failed.Emit(error);
    Close(DisconnectedReason::ConnectionLost);
}

}  // namespace dezaz::match
