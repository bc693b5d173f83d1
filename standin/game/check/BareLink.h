#pragma once

#include "engine/net/udp/UdpManager.h"
#include "match/link/api/Message.h"
#include "match/link/contract/LinkMessages.h"

namespace dezaz::standin::game {

// A person at the game server without a client: he joins every match that he is invited to, and keeps what he hears.
class BareLink final : private UdpEventListener {
public:
    BareLink(int port, std::string accessToken);

    // Anew; he then asks for his last match again.
    void Connect();
    void Poll() { socket_.PollEvents(); }
    bool IsClosed() const { return peer_->GetState() == UdpPeer::State::Disconnected; }
    void Send(const match::Message& message);
    // In an envelope with his ids.
    template <class T>
    void SendRequest(T request) {
        match::Message message = match::Message::Of(match::Envelope::Request, request);
        message.sender = std::make_shared<match::GeneralGameRequestModel>(token.matchId, token.token);
        Send(message);
    }

    // Null when he has heard none.
    template <class T>
    const T* Latest() const {
        for (auto message = heard.rbegin(); message != heard.rend(); ++message) {
            if (const T* record = message->template As<T>()) return record;
        }
        return nullptr;
    }

    match::ClientMatchToken token;
    std::vector<match::Message> heard;

private:
    void OnPeerConnected(const Peer&) override { JoinMatch(); }
    void OnPeerDisconnected(const Peer&, UdpDisconnectReason) override {}
    void OnNetworkReceive(const Peer&, const std::string& bytes) override;
    void JoinMatch();

    int port_;
    std::string accessToken_;
    UdpManager socket_{*this, {.holdsTheClock = true}};
    Peer peer_;
};

}  // namespace dezaz::standin::game
