#pragma once

// Private to this folder: it brings in ENet.

#include <enet/enet.h>

#include <deque>
#include <functional>
#include <map>
#include <mutex>
#include <thread>
#include <utility>

#include "engine/net/udp/UdpManager.h"

namespace dezaz {

// ENet's host behind one lock. ENet's own connect carries no data, so a second handshake follows it: the first
// reliable packet of the caller is the request data, and the first one back, which is empty, is the acceptance.
class UdpHost final : public std::enable_shared_from_this<UdpHost> {
public:
    using Event = std::function<void(UdpEventListener&)>;

    // Null when the port cannot be had.
    static std::shared_ptr<UdpHost> Open(const UdpSettings& settings, int port);
    UdpHost(const UdpSettings& settings, ENetHost* host);
    ~UdpHost();

    void Close();
    int LocalPort() const { return host_->address.port; }
    std::shared_ptr<UdpPeer> Connect(const std::string& address, int port, std::string requestData);
    bool Send(const UdpPeer& peer, std::string_view bytes);
    void Disconnect(UdpPeer& peer);
    // Empty when there is none.
    Event TakeEvent();

private:
    enum class Stage { Calling, AwaitingAcceptance, AwaitingRequest, Deciding, Open, Rejected };

    struct Link {
        std::shared_ptr<UdpPeer> peer;
        Stage stage;
        std::string requestData;
        enet_uint32 since = enet_time_get();
    };

    void Run();
    void Service();
    void OnConnect(ENetPeer* remote);
    void OnPacket(ENetPeer* remote, std::string bytes);
    void Forget(ENetPeer* remote, enet_uint32 farewell);
    void CheckLinks();
    bool Decide(UdpPeer& peer, bool isAccepted);
    Link& AddLink(ENetPeer* remote, Stage stage);
    ENetPeer* RemoteOf(const UdpPeer& peer) const;
    bool SendPacket(ENetPeer* remote, std::string_view bytes);

    UdpSettings settings_;
    ENetHost* host_;
    std::mutex mutex_;
    std::map<ENetPeer*, Link> links_;
    std::deque<Event> events_;
    bool isFailing_ = false;
    std::atomic<bool> isClosing_ = false;
    std::thread thread_;
};

}  // namespace dezaz
