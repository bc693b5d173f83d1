/*
 * Drives an ENet host on a thread of its own and hands the results to the thread that polls.
 * Service turns ENet's events into closures in events_, which run after TakeEvent has released
 * mutex_, so a listener may call back into the host. links_ ties each ENet peer to its UdpPeer and
 * its stage: a caller goes through Calling and AwaitingAcceptance to Open, the called side through
 * AwaitingRequest and Deciding to Open or Rejected. Close must come before destruction, as it
 * alone joins the thread.
 */
#include "engine/net/udp/UdpHost.h"

#include <poll.h>

#include <algorithm>
#include <cerrno>
#include <system_error>

#include "engine/loop/MainThread.h"

namespace dezaz {
namespace {

// What a disconnect carries. ENet reports a peer that timed out with 0.
enum Farewell : enet_uint32 { NoFarewell, Goodbye, Rejection };

}  // namespace

std::shared_ptr<UdpHost> UdpHost::Open(const UdpSettings& settings, int port) {
    ENetAddress address{ENET_HOST_ANY, static_cast<enet_uint16>(port)};
    if (!settings.localAddress.empty() && enet_address_set_host_ip(&address, settings.localAddress.c_str())) return {};
    ENetHost* host = enet_initialize() == 0 ? enet_host_create(&address, settings.maxPeers, 1, 0, 0) : nullptr;
    if (!host) return {};
    // ENet refuses to send a longer packet, which is what makes Send return false for it.
    host->maximumPacketSize = settings.maxMessageBytes;

    auto result = std::make_shared<UdpHost>(settings, host);
    // Started only once a shared_ptr owns the host, because AddLink on that thread calls
    // weak_from_this.
    result->thread_ = std::thread(&UdpHost::Run, result.get());
    return result;
}

UdpHost::UdpHost(const UdpSettings& settings, ENetHost* host) : settings_(settings), host_(host) {}

UdpHost::~UdpHost() {
    enet_host_destroy(host_);
}

void UdpHost::Close() {
    isClosing_ = true;
    // Must come before the lock: the thread needs the mutex to finish its round, so joining with
    // it held could wait forever.
    thread_.join();
    const std::lock_guard lock(mutex_);
    for (auto& [remote, link] : links_) {
        link.peer->state_ = UdpPeer::State::Disconnected;
        // Sends the notice at once, since no further round will run to deliver it.
        enet_peer_disconnect_now(remote, Goodbye);
    }
    links_.clear();
    events_.clear();
}

std::shared_ptr<UdpPeer> UdpHost::Connect(const std::string& address, int port, std::string requestData) {
    ENetAddress target{0, static_cast<enet_uint16>(port)};
    // A port out of range changes in the cast and is refused: 70000 becomes 4464.
    if (target.port != port || port == 0 || enet_address_set_host_ip(&target, address.c_str())) return {};
    const std::lock_guard lock(mutex_);
    ENetPeer* remote = enet_host_connect(host_, &target, 1, 0);
    if (!remote) return {};
    Link& link = AddLink(remote, Stage::Calling);
    link.requestData = std::move(requestData);
    return link.peer;
}

bool UdpHost::Send(const UdpPeer& peer, std::string_view bytes) {
    const std::lock_guard lock(mutex_);
    // A connected peer has a link, because Close and Forget mark it Disconnected under the same
    // lock when they remove the link.
    return peer.state_ == UdpPeer::State::Connected && SendPacket(RemoteOf(peer), bytes);
}

void UdpHost::Disconnect(UdpPeer& peer) {
    const std::lock_guard lock(mutex_);
    ENetPeer* remote = RemoteOf(peer);
    if (!remote) return;
    peer.state_ = UdpPeer::State::Disconnecting;
    // ENet first delivers what is queued and then reports the disconnect, so the link stays until
    // Service sees that. The immediate way below raises no event, so Forget is called by hand.
    if (links_.at(remote).stage == Stage::Open) return enet_peer_disconnect_later(remote, Goodbye);
    enet_peer_disconnect_now(remote, Goodbye);
    Forget(remote, Goodbye);
}

UdpHost::Event UdpHost::TakeEvent() {
    const std::lock_guard lock(mutex_);
    if (events_.empty()) return {};
    Event event = std::move(events_.front());
    events_.pop_front();
    return event;
}

void UdpHost::Run() {
    while (!isClosing_) {
        Service();
        pollfd socket{host_->socket, POLLIN, 0};
        // Sleeps without the lock, so other threads can send meanwhile. Incoming data ends the
        // wait early; the timeout is there for resends and pings. At least 1 ms keeps a setting of
        // 0 from spinning and a negative one from waiting forever.
        poll(&socket, 1, std::max(1, settings_.updateMilliseconds));
    }
}

void UdpHost::Service() {
    const std::lock_guard lock(mutex_);
    ENetEvent event;
    int outcome = 0;
    while ((outcome = enet_host_service(host_, &event, 0)) > 0) {
        if (event.type == ENET_EVENT_TYPE_CONNECT) OnConnect(event.peer);
        if (event.type == ENET_EVENT_TYPE_DISCONNECT) Forget(event.peer, event.data);
        if (event.type == ENET_EVENT_TYPE_RECEIVE) {
            // The bytes are copied, as the packet is destroyed right after.
            OnPacket(event.peer, {event.packet->data, event.packet->data + event.packet->dataLength});
            enet_packet_destroy(event.packet);
        }
    }
    // A network that is down fails in every round; once is enough to tell.
    if (!std::exchange(isFailing_, outcome < 0) && isFailing_) {
        events_.push_back([error = std::generic_category().message(errno)](UdpEventListener& listener) {
            listener.OnNetworkError(error);
        });
    }
    CheckLinks();
}

void UdpHost::OnConnect(ENetPeer* remote) {
    // A link exists already only if this side called; an unknown peer is someone calling in.
    const auto known = links_.find(remote);
    if (known == links_.end()) {
        AddLink(remote, Stage::AwaitingRequest);
        return;
    }
    known->second.stage = Stage::AwaitingAcceptance;
    SendPacket(remote, std::exchange(known->second.requestData, {}));
}

void UdpHost::OnPacket(ENetPeer* remote, std::string bytes) {
    Link& link = links_.at(remote);
    const auto peer = link.peer;
    if (link.stage == Stage::Open) {
        events_.push_back([peer, bytes = std::move(bytes)](auto& listener) { listener.OnNetworkReceive(peer, bytes); });
    } else if (link.stage == Stage::AwaitingAcceptance) {
        // The content is ignored, since the arrival of the packet is the acceptance itself.
        link.stage = Stage::Open;
        peer->state_ = UdpPeer::State::Connected;
        events_.push_back([peer](auto& listener) { listener.OnPeerConnected(peer); });
    } else if (link.stage == Stage::AwaitingRequest) {
        link.stage = Stage::Deciding;
        // Runs on the polling thread without the lock; Decide takes it again. Packets that arrive
        // while the stage is Deciding are dropped.
        events_.push_back([this, peer, bytes = std::move(bytes)](auto& listener) {
            if (Decide(*peer, listener.OnConnectionRequest(peer, bytes))) listener.OnPeerConnected(peer);
        });
    }
}

bool UdpHost::Decide(UdpPeer& peer, bool isAccepted) {
    const std::lock_guard lock(mutex_);
    ENetPeer* remote = RemoteOf(peer);
    // The peer may have gone between its request and the answer; false then keeps OnPeerConnected
    // from being called.
    if (!remote) return false;
    links_.at(remote).stage = isAccepted ? Stage::Open : Stage::Rejected;
    peer.state_ = isAccepted ? UdpPeer::State::Connected : UdpPeer::State::Disconnecting;
    if (isAccepted) {
        SendPacket(remote, {});
    } else {
        enet_peer_disconnect(remote, Rejection);
    }
    return isAccepted;
}

void UdpHost::Forget(ENetPeer* remote, enet_uint32 farewell) {
    // Taking the link out first makes a second call for the same peer do nothing.
    const auto entry = links_.extract(remote);
    if (!entry) return;
    const Link& link = entry.mapped();
    const bool wasAsked = link.peer->state_.exchange(UdpPeer::State::Disconnected) == UdpPeer::State::Disconnecting;
    const bool isOwnCall = link.stage == Stage::Calling || link.stage == Stage::AwaitingAcceptance;
    // The listener was never told that such a peer had connected, so it is not told of its end
    // either.
    if (!isOwnCall && link.stage != Stage::Open) return;

    using enum UdpDisconnectReason;
    // The order matters: a Disconnect from this side wins over whatever the other side sent, and a
    // call that times out before it opens is ConnectionFailed, not Timeout.
    const UdpDisconnectReason reason = wasAsked                ? DisconnectPeerCalled
                                       : farewell == Rejection ? ConnectionRejected
                                       : isOwnCall             ? ConnectionFailed
                                       : farewell == Goodbye   ? RemoteConnectionClose
                                                               : Timeout;
    events_.push_back([peer = link.peer, reason](auto& listener) { listener.OnPeerDisconnected(peer, reason); });
}

void UdpHost::CheckLinks() {
    // Collected first, because Forget erases from the map that the loop walks.
    std::vector<ENetPeer*> stalled;
    for (auto& [remote, link] : links_) {
        // For an open link since marks the last latency report, for others the link's creation.
        // The unsigned difference stays right when the clock wraps around.
        const int waited = static_cast<int>(enet_time_get() - link.since);
        if (link.stage != Stage::Open) {
            // Covers Deciding too, so a request that is not polled in time is lost.
            if (waited > settings_.disconnectTimeoutMilliseconds) stalled.push_back(remote);
        } else if (waited >= settings_.pingIntervalMilliseconds) {
            link.since = enet_time_get();
            // Half the round trip stands for one way: 80 ms there and back is reported as 40.
            events_.push_back([peer = link.peer, latency = remote->roundTripTime / 2](auto& listener) {
                listener.OnNetworkLatencyUpdate(peer, static_cast<int>(latency));
            });
        }
    }
    for (ENetPeer* remote : stalled) {
        enet_peer_disconnect_now(remote, NoFarewell);
        Forget(remote, NoFarewell);
    }
}

UdpHost::Link& UdpHost::AddLink(ENetPeer* remote, Stage stage) {
    enet_peer_ping_interval(remote, settings_.pingIntervalMilliseconds);
    // With equal minimum and maximum the configured time alone decides; 0 leaves ENet's own retry
    // limit in place.
    enet_peer_timeout(remote, 0, settings_.disconnectTimeoutMilliseconds, settings_.disconnectTimeoutMilliseconds);
    char address[64] = "";
    enet_address_get_host_ip(&remote->address, address, sizeof address);
    // ENet reuses its peer slots, so the whole entry is replaced, with a fresh since. The
    // reference holds until the link is removed, as map nodes do not move.
    return links_[remote] = {std::make_shared<UdpPeer>(weak_from_this(), address, remote->address.port), stage};
}

ENetPeer* UdpHost::RemoteOf(const UdpPeer& peer) const {
    const auto found = std::ranges::find(links_, &peer, [](const auto& entry) { return entry.second.peer.get(); });
    return found == links_.end() ? nullptr : found->first;
}

bool UdpHost::SendPacket(ENetPeer* remote, std::string_view bytes) {
    ENetPacket* packet = enet_packet_create(bytes.data(), bytes.size(), ENET_PACKET_FLAG_RELIABLE);
    if (settings_.holdsTheClock) {
        // Lives as long as the packet, which ENet frees once the other side has confirmed it or
        // the connection is gone.
        packet->userData = new OutsideWork();
        packet->freeCallback = [](ENetPacket* delivered) { delete static_cast<OutsideWork*>(delivered->userData); };
    }
    if (enet_peer_send(remote, 0, packet) != 0) {
        // ENet takes the packet over only on success; destroying it here also ends its
        // OutsideWork.
        enet_packet_destroy(packet);
        return false;
    }
    // Sends now instead of at the thread's next round.
    enet_host_flush(host_);
    return true;
}

}  // namespace dezaz
