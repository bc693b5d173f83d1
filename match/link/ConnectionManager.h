#pragma once

#include "engine/async/Task.h"
#include "engine/base/Result.h"
#include "engine/base/Signal.h"
#include "engine/net/udp/UdpManager.h"
#include "engine/reflect/Enum.h"

namespace dezaz::match {

enum class DisconnectedReason : std::uint8_t {
    UserRequested = 1,
    Timeout = 2,
    ConnectionLost = 4,
    ServerShutdown = 8,
    Kicked = 16,
    ConnectionFailed = 32,
};
REFLECT_ENUM(DisconnectedReason, UserRequested, Timeout, ConnectionLost, ServerShutdown, Kicked, ConnectionFailed)

// The one reliable-UDP connection to the game server. The socket has a thread of its own, which keeps the link alive
// through a slow frame; everything here runs on the main thread.
//
// Connects and disconnects run one at a time, in the order asked, and each connection has its own socket. So nothing
// that belongs to an earlier one can touch a later one.
class ConnectionManager final : public Object, private UdpEventListener {
public:
    Signal<const std::string& /*endpoint*/> connected;
    // Also when an attempt was turned down.
    Signal<DisconnectedReason> disconnected;
    Signal<const std::string& /*error*/> failed;
    Signal<const std::string& /*bytes*/> received;

    bool IsConnected() const;
    // "address:port"; empty without a connection.
    std::string ServerEndpoint() const;

    // The host is a literal address. An empty one, or a port that cannot be, fails the task; all else gives false.
    Task<bool> ConnectAsync(std::string host, int port, std::string requestData, int timeoutMs);
    // Gives what was sent a second to arrive. Never fails.
    Task<> DisconnectAsync();
    // Throws without a connection.
    void Send(std::string_view bytes);

private:
    Result<> Dial(const std::string& host, int port, std::string requestData);
    Task<> Poll(std::weak_ptr<UdpManager> socket);
    void Close(DisconnectedReason reason);

    void OnPeerConnected(const Peer& peer) override;
    void OnPeerDisconnected(const Peer& peer, UdpDisconnectReason reason) override;
    void OnNetworkReceive(const Peer&, const std::string& bytes) override { received.Emit(bytes); }
    void OnNetworkError(const std::string& error) override;

    std::shared_ptr<UdpManager> socket_;
    Peer peer_;
    bool isAccepted_ = false;
    std::string whyClosed_;
    Task<> latestTurn_;
};

}  // namespace dezaz::match
