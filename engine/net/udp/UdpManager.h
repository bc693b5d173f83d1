#pragma once

#include "engine/net/udp/UdpPeer.h"

namespace dezaz {

struct UdpSettings {
    int updateMilliseconds = 15;
    int pingIntervalMilliseconds = 1000;
    // A peer that leaves a packet unanswered for this long is dropped.
    int disconnectTimeoutMilliseconds = 5000;
    size_t maxMessageBytes = 4 << 20;
    size_t maxPeers = 1;
    // Empty for all of this machine's.
    std::string localAddress;
    // A message counts as OutsideWork until the peer has it, so that a hand-driven clock cannot run away from it.
    bool holdsTheClock = false;
};

// Reliable, ordered messages over UDP (IPv4), as client or server. A thread of its own keeps the connections alive
// and collects their events until somebody polls. Start and Stop must not run beside another call of the manager.
class UdpManager final {
public:
    explicit UdpManager(UdpEventListener& listener, UdpSettings settings = {});
    ~UdpManager();

    // 0 takes a free port.
    bool Start(int port = 0);
    // Tells the peers, and drops the events that were not polled.
    void Stop();
    bool IsRunning() const { return host_ != nullptr; }
    int LocalPort() const;

    // Null when the manager is stopped or full, or the address is no literal IP address. The peer counts as connected
    // once the other side has accepted the request data.
    std::shared_ptr<UdpPeer> Connect(const std::string& address, int port, std::string requestData);
    // Hands the collected events to the listener, which may stop the manager.
    void PollEvents();

private:
    UdpEventListener& listener_;
    UdpSettings settings_;
    std::shared_ptr<UdpHost> host_;
};

}  // namespace dezaz
