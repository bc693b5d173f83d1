#pragma once

#include <list>
#include <map>

#include "engine/base/DateTime.h"
#include "engine/net/udp/UdpManager.h"
#include "match/link/api/Message.h"

namespace dezaz::match {
struct JoinToRoomRequest;
}

namespace dezaz::standin {
class Backend;
}

namespace dezaz::standin::game {

class HostedGame;
class Match;

// The game server's socket, the companion "game". It runs in the frames of the engine and by its clock, so that a test
// or a script which turns that clock also drives the matches and their lobbies.
class GameFront final : private UdpEventListener {
public:
    explicit GameFront(Backend& backend);
    ~GameFront() override;

    int Port() const { return socket_.LocalPort(); }
    void Advance();

    // For tests.
    bool IsConnected(int playerId) const { return links_.contains(playerId); }
    void Cut(int playerId);
    void SendBytes(int playerId, std::string_view bytes);
    // The newest; null when there is none.
    const Match* LatestMatch() const;
    std::size_t MatchCount() const { return games_.size(); }
    // Takes links, and answers nothing.
    bool isSilent = false;

private:
    bool OnConnectionRequest(const Peer& peer, const std::string& data) override;
    void OnPeerConnected(const Peer& peer) override;
    void OnPeerDisconnected(const Peer& peer, UdpDisconnectReason) override { Forget(peer); }
    void OnNetworkReceive(const Peer& peer, const std::string& bytes) override;

    void TakeOrders(DateTime now);
    bool Answer(int playerId, const match::Message& message);
    void Join(int playerId, const match::JoinToRoomRequest& request);
    void Invite(int playerId, const HostedGame& game);
    void Send(int playerId, const match::Message& message);
    void Forget(Peer peer);
    // 0 for a link that was replaced.
    int PlayerOf(const Peer& peer) const;

    Backend& backend_;
    std::map<int, Peer> links_;
    std::list<HostedGame> games_;
    UdpManager socket_;
};

}  // namespace dezaz::standin::game
