/*
 * Carries the socket interface over a Socket.IO client. The constructor fixes the sign-in payload
 * and picks the namespace, Open starts the connection, and Close gives up the manager for good.
 * Listeners are attached by event name, and those for connecting or failing are also tied to the
 * client's own signals.
 */
#include "foundation/platform/sockets/BestHttpSocket.h"

#include "engine/base/Strings.h"
#include "engine/net/socketio/SocketIoManager.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::foundation {
namespace {

// Case is ignored because the ready-made listener calls its event "Connect".
bool HearsConnection(const ISocketListener<>& listener) {
    return EqualsIgnoringCase(listener.EventName, "connect");
}

bool HearsFailure(const ISocketListener<>& listener) {
    return listener.EventName == "error";
}

}  // namespace

REFLECT(BestHttpConfig, Base(SocketBaseConfig), autoConnect, socketNamespace)

std::shared_ptr<ISocket> BestHttpConfig::CreateSocket(const ISocketAuthenticator& authenticator) const {
    return std::make_shared<BestHttpSocket>(*this, authenticator);
}

BestHttpSocket::BestHttpSocket(const BestHttpConfig& socketConfig, const ISocketAuthenticator& socketAuthenticator) {
    const JsonNode payload = socketAuthenticator.GetAuthPayload(nullptr);
    // The payload is captured by value, so every later call of auth returns the same one, whatever
    // token is stored by then.
    const SocketIoOptions options{.autoConnect = socketConfig.autoConnect, .auth = [payload] { return payload; }};
    _socketManager = std::make_unique<SocketIoManager>(socketConfig.serverUri, options);
    _socket = &_socketManager->GetSocket(socketConfig.socketNamespace);
}

// Defined here because SocketIoManager is only declared in the header, and unique_ptr needs the
// whole type to destroy it.
BestHttpSocket::~BestHttpSocket() = default;

void BestHttpSocket::Open() {
    Expect(_socketManager, "A closed socket cannot be opened");
    _socketManager->Open();
}

void BestHttpSocket::Close() {
    // Moving the manager out first makes a second Close do nothing and a later Open fail, while
    // the local keeps it alive until both calls below are done.
    const auto manager = std::move(_socketManager);
    if (!manager) return;
    _socket->Disconnect();
    manager->Close();
}

void BestHttpSocket::Emit(const ISocketEmitter<>& emitter) {
    _socket->Emit(emitter.EventName, emitter.Arguments());
}

void BestHttpSocket::RegisterListener(std::shared_ptr<ISocketListener<>> listener) {
    // The handler shares ownership, so the caller need not keep the listener.
    _socket->On(listener->EventName, [listener](const SocketIoEvent& event) { listener->Receive(event.Argument()); });
    if (HearsConnection(*listener)) {
        _socket->connected.Connect([listener, socket = _socket] { listener->Receive({{"sid", socket->Id()}}); });
    }
    if (HearsFailure(*listener)) {
        _socket->connectFailed.Connect([listener](const std::string& why) { listener->Receive({{"message", why}}); });
    }
}

void BestHttpSocket::UnregisterListener(const ISocketListener<>& listener) {
    if (!_socket) return Log::Warning("[Socket]: \"{}\" has no listeners: the socket is closed", listener.EventName);
    _socket->Off(listener.EventName);
    // Mirrors RegisterListener; without this the listeners would still hear the connection's
    // signals.
    if (HearsConnection(listener)) _socket->connected.DisconnectAll();
    if (HearsFailure(listener)) _socket->connectFailed.DisconnectAll();
}

}  // namespace dezaz::foundation
