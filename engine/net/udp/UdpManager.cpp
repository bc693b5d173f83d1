/*
 * Forwards to a UdpHost that exists from Start to Stop; while stopped, the calls answer false, 0
 * or null, or do nothing.
 */
#include "engine/net/udp/UdpManager.h"

#include "engine/net/udp/UdpHost.h"

namespace dezaz {

UdpManager::UdpManager(UdpEventListener& listener, UdpSettings settings)
    : listener_(listener), settings_(std::move(settings)) {}

UdpManager::~UdpManager() {
    Stop();
}

bool UdpManager::Start(int port) {
    if (host_) return false;
    host_ = UdpHost::Open(settings_, port);
    return IsRunning();
}

void UdpManager::Stop() {
    if (host_) std::exchange(host_, nullptr)->Close();
}

int UdpManager::LocalPort() const {
    return host_ ? host_->LocalPort() : 0;
}

std::shared_ptr<UdpPeer> UdpManager::Connect(const std::string& address, int port, std::string requestData) {
    return host_ ? host_->Connect(address, port, std::move(requestData)) : nullptr;
}

void UdpManager::PollEvents() {
    // This copy keeps the host alive when a listener calls Stop from within an event. Close has
    // emptied the queue by then, so the loop ends.
    const auto host = host_;
    if (!host) return;
    while (const auto event = host->TakeEvent()) event(listener_);
}

}  // namespace dezaz
