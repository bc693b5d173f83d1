#pragma once

#include <set>
#include <vector>

#include "standin/realtime/RealtimeSettings.h"
#include "standin/realtime/Roster.h"

namespace dezaz::standin {

// One match on the service, from its gathering or its friendly lobby to its end. Members send classic commands to
// each other through it; everything else they send is for the service, and what they may not send is refused.
class HostedMatch {
public:
    enum class Phase {
        // A friendly lobby, or a plain match that somebody created.
        Lobby,
        // Holds a game master until there are players for him.
        GameMasterWait,
        // The matched players are joining.
        Gathering,
        // The members are loading the match scene.
        Loading,
        Running,
        // The host has sent the statistics; the members may still chat.
        Finished,
        Ended,
    };

    struct Plan {
        Phase phase = Phase::Lobby;
        int size = 0;
        int matchType = 0;
        std::string ownerUuid;
        std::string gameMasterUuid;
        // The players that the matchmaker chose.
        std::set<std::string> invitedUuids;
        // They sit behind the people.
        std::set<std::string> agentUuids;
        // Without the node suffix; left empty, a new one is made.
        std::string uuid;
    };

    struct Context {
        const RealtimeSettings& settings;
        PeerLink& link;
        const double& now;
    };

    HostedMatch(Context context, Plan plan);

    const std::string& Id() const { return id_; }
    Phase GetPhase() const { return phase_; }
    bool IsAlive() const { return phase_ != Phase::Finished && phase_ != Phase::Ended; }
    double PhaseStart() const { return phaseStart_; }
    bool IsFriendly() const { return !plan_.ownerUuid.empty(); }
    void ExpectAgent(const std::string& uuid) { plan_.agentUuids.insert(uuid); }
    // Of a lobby: those that no member holds and no agent is on his way to.
    int FreeSeats() const;
    const Plan& GetPlan() const { return plan_; }
    Roster& Members() { return roster_; }
    bool IsDisposable() const { return phase_ == Phase::Ended && !roster_.IsAnybodyOnline(); }
    const std::vector<std::string>& History() const { return history_; }
    const JsonNode& Statistics() const { return statistics_; }
    std::vector<JsonNode> TakeActsOfAgentHost() { return std::exchange(actsOfAgentHost_, {}); }
    int BackendLobbyId() const { return backendLobbyId_; }

    // Answers before the first notice goes out; throws when the peer may not join.
    void Join(const Peer& peer, const std::function<void(JsonNode)>& answer);
    void Leave(std::uint64_t connection);
    // Tells whether the message was accepted.
    bool Receive(std::uint64_t connection, const JsonNode& request);
    void Tick();

    // Speaks as the service, or in a member's name, to everybody.
    void Broadcast(int opCode, const std::string& text = {}, const Peer* sender = nullptr);
    void End(int opCode, const std::string& text = {});

private:
    Member& Admit(const Peer& peer);
    bool MayTakeSeat(const std::string& uuid) const;
    Member& Seat(const Peer& peer);
    bool ElectHost();
    void ReportChange();
    void OnJoined(const Member& member);
    void Enter(Phase phase);
    void AnnounceTable();
    void AnnouncePresence(const char* change, const Peer& peer);
    void ProbeHost();
    std::string StateFrame(int opCode, const std::string& text, const Peer* sender = nullptr) const;
    void SendToAll(const std::string& frame);

    // HostedMatchMessages.cpp
    bool ReceiveInLobby(Member& sender, int opCode, const std::string& text);
    bool ReceiveInPlay(Member& sender, int opCode, const std::string& text);
    bool ReceiveChat(const Member& sender, int opCode, const std::string& text);
    void Relay(const Member& sender, int opCode, const JsonNode& request);
    bool OnSceneReady(Member& sender);
    bool OnStatistics(const Member& sender, const std::string& text);
    bool OnLobbyStart(const Member& sender);
    bool TryToStartLobby();
    bool IsOwnedByAgent() const { return plan_.agentUuids.contains(plan_.ownerUuid); }
    void AnnounceLobbyMembers();
    void AnnounceRoomData();
    JsonNode ProfileOf(const Member& member) const;

    Context context_;
    Plan plan_;
    std::string id_;
    Phase phase_;
    Roster roster_;
    double phaseStart_;
    double lastSeenOnline_;
    double lastProbe_ = 0;
    bool isProbeOpen_ = false;
    bool hasSeatedPerson_ = false;
    int backendLobbyId_ = 0;
    std::vector<std::string> history_;
    std::vector<JsonNode> lobbyChat_;
    std::vector<JsonNode> matchChat_;
    JsonNode statistics_;
    std::vector<JsonNode> actsOfAgentHost_;
};

}  // namespace dezaz::standin
