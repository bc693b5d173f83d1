#pragma once

#include <map>

#include "standin/realtime/HostedMatch.h"
#include "standin/realtime/TicketPool.h"

namespace dezaz::standin {

// The realtime service without its network: accounts, the matchmaker, matches and remote calls. One thread only.
class RealtimeService {
public:
    RealtimeService(RealtimeSettings settings, PeerLink& link);

    void OnFrame(std::uint64_t connection, const std::string& text);
    void OnClosed(std::uint64_t connection);
    void Tick(double now);

    const RealtimeSettings& Settings() const { return settings_; }
    // Throws when there is none.
    HostedMatch& MatchOf(const std::string& id);
    // The newest socket of the player; null when he has none.
    const Peer* FindPeer(const std::string& uuid) const;
    // Sends an agent, who is ready at once, to a friendly lobby, if that still waits and has a seat for him.
    void SeatAgent(const std::string& matchId, const std::string& uuid);
    // Opens the match, unless it exists, and sends its agents.
    void HostAgents(const HostedMatch::Plan& plan);
    // Agents take all seats, but that of a game master who is waiting for a match.
    void MakeMatchOfAgents(bool needsGameMaster);
    size_t TicketCount() const { return tickets_.Size(); }
    size_t SessionCount() const { return sessions_.size(); }
    int RefusedMessageCount() const { return refusedMessages_; }
    void FailNextJoin(std::string error) { nextJoinError_ = std::move(error); }
    // For a backend whose clock was advanced: clients take the time from both.
    void SetClockLead(double seconds) { clockLead_ = seconds; }

private:
    using Answer = std::function<void(JsonNode)>;

    struct Invitation {
        std::string matchId;
        std::uint64_t connection;
    };

    void Serve(std::uint64_t connection, const JsonNode& request, const Answer& answer);
    void ServeSocket(const Peer& peer, const JsonNode& request, const Answer& answer);
    JsonNode Authenticate(const JsonNode& request);
    const Peer& UserOf(const JsonNode& request) const;
    JsonNode ListObjects(const JsonNode& request);
    JsonNode CallRemote(const Peer& peer, const std::string& name, const JsonNode& payload);
    void Join(const Peer& peer, const JsonNode& request, const Answer& answer);
    void MakeMatches();
    // On the terms of that ticket. Agents take the seats that the group leaves free.
    void MakeMatch(const std::vector<Ticket>& group, const Ticket& terms);
    void FillWaitingSearches();
    void RunErrands();
    HostedMatch* FindWaitingGameMaster();
    HostedMatch& AddMatch(HostedMatch::Plan plan);

    RealtimeSettings settings_;
    PeerLink& link_;
    double now_ = 0;
    double clockLead_ = 0;
    std::map<std::string, Peer> accountsByDevice_;
    std::map<std::string, Peer> sessions_;
    std::map<std::uint64_t, Peer> sockets_;
    TicketPool tickets_;
    std::map<std::string, Invitation> invitations_;
    std::map<std::string, HostedMatch> matches_;
    int refusedMessages_ = 0;
    std::string nextJoinError_;
};

}  // namespace dezaz::standin
