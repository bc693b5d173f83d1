/*
 * Forwards to the host through a weak pointer that is locked for the length of each call, so a
 * peer that outlives its host returns false or does nothing.
 */
#include "engine/net/udp/UdpPeer.h"

#include "engine/net/udp/UdpHost.h"

namespace dezaz {

UdpPeer::UdpPeer(std::weak_ptr<UdpHost> host, std::string address, int port)
    : host_(std::move(host)), address_(std::move(address)), port_(port) {}

bool UdpPeer::Send(std::string_view bytes) {
    const auto host = host_.lock();
    return host && host->Send(*this, bytes);
}

void UdpPeer::Disconnect() {
    if (const auto host = host_.lock()) host->Disconnect(*this);
}

}  // namespace dezaz
