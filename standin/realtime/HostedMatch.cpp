/*
 * Runs one match as a state machine: Join and Leave change the roster, Tick applies the time
 * limits, and Enter is the one way from phase to phase once the match exists. A change of members
 * is sent to those online as a presence notice and a table, and is reported to the owner of the
 * settings through onMatchChanged. Time comes from a clock that the context refers to, so no
 * method takes it as an argument.
 */
#include "standin/realtime/HostedMatch.h"

#include <algorithm>

#include "engine/base/Action.h"
#include "engine/crypto/SecureRandom.h"

namespace dezaz::standin {

namespace opcode = realtime::opcode;

// The initializers read plan_, not the moved-from argument, which relies on plan_ being declared
// before id_ and phase_. The start times are copies, while context_.now keeps moving.
HostedMatch::HostedMatch(Context context, Plan plan)
    : context_(context),
      plan_(std::move(plan)),
      id_((plan_.uuid.empty() ? NewUuid() : plan_.uuid) + std::string(realtime::nodeSuffix)),
      phase_(plan_.phase),
      phaseStart_(context.now),
      lastSeenOnline_(context.now) {}

void HostedMatch::Join(const Peer& peer, const std::function<void(JsonNode)>& answer) {
    Expect(phase_ != Phase::Ended, "{}", realtime::matchNotFoundError);
    // A second join on the same connection only gets the answer again; nothing is announced.
    const bool isInAlready = roster_.FindOnline(peer.connection);
    const Member* joined = isInAlready ? nullptr : &Admit(peer);

    JsonNode presences = JsonNode::Array();
    // Admit has already run, so the newcomer finds himself in the list.
    for (const Member& member : roster_.All()) {
        if (member.IsOnline()) presences.Add(member.peer.Presence());
    }
    answer({{"match_id", id_}, {"presences", presences}});
    if (joined) OnJoined(*joined);
}

Member& HostedMatch::Admit(const Peer& peer) {
    const std::string uuid = peer.Uuid();
    // A player often returns before the service has noticed that his old connection is dead.
    if (const Member* old = roster_.FindByUuid(uuid); old && old->IsOnline()) {
        context_.link.Cut(old->peer.connection);
        Leave(old->peer.connection);
    }
    // Looked up afresh, because Leave removes a member in a lobby but only marks him offline once
    // the match gathers. In the second case he gets his old seat back, though not his role as
    // host, which is for ElectHost to give.
    if (Member* returning = roster_.FindByUuid(uuid)) {
        returning->peer = peer;
        returning->status = realtime::AgentStatus::NonHost;
        returning->lacksSnapshot = phase_ == Phase::Running;
        return *returning;
    }
    // A stranger to a running match watches; in the other phases he needs a seat or is refused.
    if (phase_ == Phase::Running) return roster_.AddSpectator(peer);

    Expect(MayTakeSeat(uuid), "{}", realtime::joinRejectedError);
    return Seat(peer);
}

Member& HostedMatch::Seat(const Peer& peer) {
    const bool isAgent = plan_.agentUuids.contains(peer.Uuid());
    const auto people =
        std::ranges::count_if(plan_.invitedUuids, [&](auto& uuid) { return !plan_.agentUuids.contains(uuid); });
    // Seats are kept for invited people who are still on their way: with five people and three
    // agents invited, agents look from seat 5 on, even when they join first.
    const int firstSeat = peer.Uuid() == plan_.gameMasterUuid ? Roster::gameMasterSeat : isAgent ? people : 0;
    Member& member = roster_.AddPlayer(peer, firstSeat);
    member.isAgent = isAgent;
    // Stays set after the person leaves. Tick needs that to tell a lobby deserted by people from
    // one that none has entered yet.
    hasSeatedPerson_ |= !isAgent;
    return member;
}

int HostedMatch::FreeSeats() const {
    const auto people = std::ranges::count(roster_.All(), false, &Member::isAgent);
    // Agents count by the plan, whether they have joined or not, so only people are counted in the
    // roster. With size 4, one person and two expected agents, one seat is free.
    return plan_.size - static_cast<int>(people + plan_.agentUuids.size());
}

// A person's screen sets the best pace, so agents who are first at the table wait for him.
bool HostedMatch::ElectHost() {
    // A table full of agents no longer waits: OnJoined goes straight on to Loading after the last
    // one, without another election.
    const bool awaitsPerson = phase_ == Phase::Gathering && roster_.PlayerCount() < plan_.size &&
                              std::ranges::all_of(roster_.All(), &Member::isAgent);
    return !awaitsPerson && roster_.ElectHost();
}

void HostedMatch::ReportChange() {
    Call(context_.settings.onMatchChanged, *this);
}

bool HostedMatch::MayTakeSeat(const std::string& uuid) const {
    // A lobby takes anybody up to its size; the matched phases go by name, and Loading and later
    // ones seat nobody new.
    if (phase_ == Phase::Lobby) return roster_.PlayerCount() < plan_.size;
    if (phase_ != Phase::Gathering && phase_ != Phase::GameMasterWait) return false;
    return uuid == plan_.gameMasterUuid || plan_.invitedUuids.contains(uuid);
}

void HostedMatch::OnJoined(const Member& member) {
    AnnouncePresence("joins", member.peer);
    // Whoever returns to a deserted match hears first that he is back and then that he is the host.
    const bool isReturn = member.announcedStatus == realtime::AgentStatus::Offline;
    if (isReturn) AnnounceTable();
    // ElectHost stands first so that it runs for everybody. A newcomer gets one table, sent after
    // the election; a returning member causes a second one only if the election changed something.
    if (ElectHost() || !isReturn) AnnounceTable();
    ReportChange();

    if (member.IsSpectator()) {
        Broadcast(opcode::spectatorJoined);
        Broadcast(opcode::spectatorCount, ToText(roster_.SpectatorCount()));
    }
    if (phase_ == Phase::Gathering && roster_.PlayerCount() == plan_.size) {
        Enter(Phase::Loading);
        AnnounceRoomData();
        if (!plan_.gameMasterUuid.empty()) Broadcast(opcode::matchedWithId, id_);
    }
}

void HostedMatch::Leave(std::uint64_t connection) {
    Member* member = roster_.FindOnline(connection);
    if (!member) return;
    // A copy, since the record is removed or overwritten below, while his old status still decides
    // what follows.
    const Member left = *member;
    if (phase_ == Phase::Lobby || phase_ == Phase::GameMasterWait || left.IsSpectator()) {
        roster_.Remove(*member);
    } else {
        // The seat stays his, so that Admit can give it back.
        member->status = realtime::AgentStatus::Offline;
    }
    // The open probe was for him. Left open, it would soon get the next host cut off for a
    // question he was never asked.
    if (left.IsHost()) isProbeOpen_ = false;
    // Checked only after the roster has changed, because IsDisposable waits for the last member to
    // go offline.
    if (phase_ == Phase::Ended) return;

    AnnouncePresence("leaves", left.peer);
    ElectHost();
    AnnounceTable();
    ReportChange();
    if (left.IsSpectator()) Broadcast(opcode::spectatorCount, ToText(roster_.SpectatorCount()));
    if (phase_ == Phase::Lobby) AnnounceLobbyMembers();
}

void HostedMatch::Tick() {
    const RealtimeSettings& settings = context_.settings;
    // Agents play a match to its end, but do not sit on in a lobby.
    if (phase_ == Phase::Lobby && hasSeatedPerson_ && roster_.PlayerCount() > 0 &&
        std::ranges::all_of(roster_.All(), &Member::isAgent))
        return End(opcode::lobbyTerminated);
    // An agent owner has no start button to press, so the lobby is tried on every tick. Success
    // changes the phase, and the switch below then works with the new one.
    if (phase_ == Phase::Lobby && IsOwnedByAgent()) TryToStartLobby();
    if (roster_.IsAnybodyOnline()) lastSeenOnline_ = context_.now;
    // Nobody is left to be told, so this enters Ended without a broadcast. It is also the only way
    // out of Finished here.
    if (context_.now - lastSeenOnline_ > settings.abandonedSeconds) return Enter(Phase::Ended);

    const auto endAfter = [&](double seconds, int opCode) {
        if (context_.now - phaseStart_ > seconds) End(opCode);
    };
    switch (phase_) {
        case Phase::Lobby: return endAfter(settings.lobbySeconds, opcode::lobbyTerminated);
        case Phase::GameMasterWait: return endAfter(settings.gameMasterWaitSeconds, opcode::gameMasterTimedOut);
        case Phase::Gathering: return endAfter(settings.joinSeconds, opcode::startFailed);
        case Phase::Loading: return endAfter(settings.readySeconds, opcode::playersNotReady);
        case Phase::Running: ProbeHost(); return endAfter(settings.matchSeconds, opcode::matchTerminated);
        case Phase::Finished:
        case Phase::Ended: return;
    }
}

void HostedMatch::ProbeHost() {
    const Member* host = roster_.Host();
    if (!host) return;
    const double waited = context_.now - lastProbe_;
    // One probe is open at a time. An answer closes it in ReceiveInPlay but leaves lastProbe_
    // alone, so the next is due probeSeconds after the last was sent, not after it was answered.
    if (isProbeOpen_ && waited > context_.settings.probeAnswerSeconds) {
        context_.link.Cut(host->peer.connection);
        Leave(host->peer.connection);
    } else if (!isProbeOpen_ && waited > context_.settings.probeSeconds) {
        isProbeOpen_ = true;
        lastProbe_ = context_.now;
        context_.link.Send(host->peer.connection, StateFrame(opcode::hostProbe, {}));
    }
}

void HostedMatch::Broadcast(int opCode, const std::string& text, const Peer* sender) {
    SendToAll(StateFrame(opCode, text, sender));
}

void HostedMatch::End(int opCode, const std::string& text) {
    // Sent before the phase changes, so members hear the reason before the change is reported.
    Broadcast(opCode, text);
    Enter(Phase::Ended);
}

void HostedMatch::Enter(Phase phase) {
    phase_ = phase;
    // Resetting lastProbe_ gives the host of a match that has just begun the full probeSeconds
    // before his first probe.
    phaseStart_ = lastProbe_ = context_.now;
    ReportChange();
}

void HostedMatch::AnnounceTable() {
    Broadcast(opcode::presenceTable, roster_.AnnounceTable().Dump());
}

void HostedMatch::AnnouncePresence(const char* change, const Peer& peer) {
    SendToAll(JsonNode{{"type", "presences"}, {"match_id", id_}, {change, JsonNode::Array({peer.Presence()})}}.Dump());
}

std::string HostedMatch::StateFrame(int opCode, const std::string& text, const Peer* sender) const {
    // The data is text even when it holds JSON, so receivers parse it a second time. A frame
    // without a sender is the service speaking.
    JsonNode frame{{"type", "match_state"}, {"match_id", id_}, {"op_code", opCode}, {"data", text}};
    if (sender) frame.Set("sender", sender->Presence());
    return frame.Dump();
}

void HostedMatch::SendToAll(const std::string& frame) {
    for (const Member& member : roster_.All()) {
        if (member.IsOnline()) context_.link.Send(member.peer.connection, frame);
    }
}

}  // namespace dezaz::standin
