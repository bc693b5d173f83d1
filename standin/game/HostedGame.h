#pragma once

#include "engine/net/udp/UdpPeer.h"
#include "match/link/contract/LinkMessages.h"
#include "standin/game/BackendBooks.h"
#include "standin/game/players/PlayedMatch.h"

namespace dezaz::standin::game {

// A match with the accounts in its seats and the links of those who have joined it.
class HostedGame {
public:
    using Peer = std::shared_ptr<UdpPeer>;

    HostedGame(Backend& backend, MatchOrder order, const GameSettings& settings, DateTime now);

    const std::string& Id() const { return order_.matchId; }
    const Match& Rules() const { return match_->Rules(); }
    MatchData Describe() const;
    // The people who may still take or keep their seats.
    std::vector<int> Playing() const;
    // None for one who has no seat here, or has joined already.
    std::optional<ClientMatchToken> InvitationFor(int playerId) const;

    // False when the match is not his.
    bool Join(int playerId, const Peer& peer, const JoinToRoomRequest& request);
    // False when the ids in it are not those of that link's seat.
    bool Take(const Peer& peer, const Message& request);
    void Cut(const Peer& peer);
    void Advance(DateTime now);
    // Nothing more will happen that anybody would see.
    bool IsOver() const;

private:
    struct Person {
        int playerId = 0;
        int seat = 0;
        std::string token;
        Peer peer;
    };

    MatchSetup SeatEverybody(World& world, const GameSettings& settings);
    bool MayPlay(const Person& person) const;
    void Send(const Delivery& delivery) const;

    Backend& backend_;
    MatchOrder order_;
    const DateTime startTime_;
    std::map<int, int> accounts_;
    std::vector<Person> people_;
    BackendBooks books_{backend_, order_, accounts_};
    std::optional<PlayedMatch> match_;
};

}  // namespace dezaz::standin::game
