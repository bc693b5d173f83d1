#pragma once

#include <atomic>
#include <memory>
#include <string>
#include <string_view>

namespace dezaz {

class UdpHost;

// The other end of a reliable-UDP connection. Any thread may use it, also after its manager has stopped.
class UdpPeer final {
public:
    enum class State { Connecting, Connected, Disconnecting, Disconnected };

    UdpPeer(std::weak_ptr<UdpHost> host, std::string address, int port);

    State GetState() const { return state_; }
    const std::string& Address() const { return address_; }
    int Port() const { return port_; }

    // Reliable and in order. False when the peer is not connected or the message is too long.
    bool Send(std::string_view bytes);
    // Goes out after everything that was sent.
    void Disconnect();

private:
    friend class UdpHost;

    std::weak_ptr<UdpHost> host_;
    std::string address_;
    int port_;
    std::atomic<State> state_ = State::Connecting;
};

enum class UdpDisconnectReason {
    ConnectionFailed = 0,
    Timeout = 1,
    RemoteConnectionClose = 4,
    DisconnectPeerCalled = 5,
    ConnectionRejected = 6,
};

// Called inside UdpManager::PollEvents, on the thread that polls.
class UdpEventListener {
public:
    using Peer = std::shared_ptr<UdpPeer>;

    virtual ~UdpEventListener() = default;
    virtual void OnPeerConnected(const Peer& peer) = 0;
    virtual void OnPeerDisconnected(const Peer& peer, UdpDisconnectReason reason) = 0;
    virtual void OnNetworkReceive(const Peer& peer, const std::string& bytes) = 0;
    virtual void OnNetworkError(const std::string& /*error*/) {}
    virtual void OnNetworkLatencyUpdate(const Peer& /*peer*/, int /*milliseconds*/) {}
    // Tells whether to accept the peer that asks with this data. A rejected peer is not heard of again.
    virtual bool OnConnectionRequest(const Peer& /*peer*/, const std::string& /*data*/) { return false; }
};

}  // namespace dezaz
