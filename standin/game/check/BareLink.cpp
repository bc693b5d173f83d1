/*
 * Holds one link to a game server on this machine: it connects with an access token, answers each
 * invitation and stores what it receives in heard.
 */
#include "standin/game/check/BareLink.h"

#include "engine/crypto/SecureRandom.h"
#include "match/link/Protocol.h"

namespace dezaz::standin::game {

BareLink::BareLink(int port, std::string accessToken) : port_(port), accessToken_(std::move(accessToken)) {
    Connect();
}

void BareLink::Connect() {
    // Lets Connect be called again. The token is kept, so JoinMatch asks for the same match once
    // the new link stands.
    socket_.Stop();
    socket_.Start();
    peer_ = socket_.Connect("127.0.0.1", port_,
                            match::Protocol::PackMessage(match::Message::Bare(match::AuthInfo{accessToken_})));
    Expect(peer_, "There is no socket for another link");
}

void BareLink::Send(const match::Message& message) {
    peer_->Send(match::Protocol::PackMessage(message));
}

void BareLink::JoinMatch() {
    // Before the first invitation there is no match to ask for.
    if (token.matchId != match::zeroGuid)
        Send(match::Message::Bare(match::JoinToRoomRequest{token.matchId, token.token, NewUuid()}));
}

void BareLink::OnNetworkReceive(const Peer&, const std::string& bytes) {
    heard.push_back(*match::Protocol::UnpackMessage(bytes));
    if (const auto* invitation = heard.back().As<match::ClientMatchToken>()) {
        token = *invitation;
        JoinMatch();
    }
}

}  // namespace dezaz::standin::game
