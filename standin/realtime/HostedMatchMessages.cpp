/*
 * Handles what members send. Receive sorts by op code: chat is stored and passed on, commands are
 * relayed, and the rest goes to the lobby or the play handler by phase. False means the message
 * was refused. The handlers move the match on: a lobby start leads to Loading, the last ready
 * scene to Running, and the host's statistics to Finished.
 */
#include <algorithm>

#include "engine/base/Strings.h"
#include "standin/realtime/HostedMatch.h"

namespace dezaz::standin {

namespace opcode = realtime::opcode;

namespace {

constexpr int snapshotOpCode = 37;
// Together they keep the chat history within one frame.
constexpr size_t keptChatMessages = 200;
// In bytes. 200 messages of 4096 make at most 819,200 bytes of text, before JSON escaping.
constexpr size_t longestChatMessage = 4096;

JsonNode RoomPlayer(const std::string& uuid, const JsonNode& profile) {
    JsonNode player{{"id", profile["id"].AsInt()},
                    {"uuid", uuid},
                    {"profile_name", profile["profile_name"].AsString(uuid)},
                    {"avatar", {{"current", profile["avatar"]["current"].AsString("0")}}}};
    // The clan key is left out altogether for a player without one.
    if (const JsonNode& clan = profile["clan"]; clan.IsObject()) {
        player.Set("clan",
                   {{"tag", clan["tag"].AsString()}, {"id", clan["id"].AsInt()}, {"role", clan["role"].AsString()}});
    }
    return player;
}

}  // namespace

bool HostedMatch::Receive(std::uint64_t connection, const JsonNode& request) {
    Member* sender = roster_.FindOnline(connection);
    if (!sender || phase_ == Phase::Ended) return false;
    // A message without an op code becomes -1.
    const int opCode = request["op_code"].AsInt(-1);
    const std::string& text = request["data"].AsString();

    if (opcode::chat.Holds(opCode)) return ReceiveChat(*sender, opCode, text);
    // Relayed in any phase but Ended, and without a look at the content.
    if (opcode::commands.Holds(opCode) || opcode::friendlyMatch.Holds(opCode)) {
        Relay(*sender, opCode, request);
        return true;
    }
    return phase_ == Phase::Lobby ? ReceiveInLobby(*sender, opCode, text) : ReceiveInPlay(*sender, opCode, text);
}

void HostedMatch::Relay(const Member& sender, int opCode, const JsonNode& request) {
    const std::string& text = request["data"].AsString();
    if (!request.Contains("to")) {
        // Only commands sent to everybody enter the history; an addressed one concerns its
        // receivers alone. The broadcast reaches the sender too.
        if (opcode::commands.Holds(opCode)) {
            history_.push_back(JsonNode{{"data", text}, {"by_host", ToText(sender.IsHost())}}.Dump());
        }
        return Broadcast(opCode, text, &sender.peer);
    }
    const std::string frame = StateFrame(opCode, text, &sender.peer);
    for (const Member& member : roster_.All()) {
        if (member.IsOnline() && std::ranges::count(request["to"].Items(), JsonNode(member.peer.userId))) {
            context_.link.Send(member.peer.connection, frame);
            // Admit sets this flag for whoever returns to a running match, and the host's snapshot
            // clears it. The member is looked up again because the loop sees him as const.
            if (opCode == snapshotOpCode && sender.IsHost())
                roster_.FindByUuid(member.peer.Uuid())->lacksSnapshot = false;
        }
    }
}

// Serves every phase except Lobby, so a case that depends on the phase must check it itself.
bool HostedMatch::ReceiveInPlay(Member& sender, int opCode, const std::string& text) {
    switch (opCode) {
        case opcode::sceneReady: return OnSceneReady(sender);
        case opcode::statistics: return OnStatistics(sender, text);
        case opcode::actsOfAgentHost:
            if (!sender.isAgent || !sender.IsHost()) return false;
            // A post that does not parse is queued as an empty node and still accepted. The report
            // that follows lets the listener collect it with TakeActsOfAgentHost.
            actsOfAgentHost_.push_back(JsonNode::Parse(text).ValueOr({}));
            ReportChange();
            return true;
        case opcode::hostIsAlive:
            if (sender.IsHost()) isProbeOpen_ = false;
            return sender.IsHost();
        case opcode::rejoinReady:
            // The text must name the sender's own seat; text that is no number matches none.
            if (ParseInt(text) != sender.seat) return false;
            Broadcast(sender.IsSpectator() ? opcode::spectatorReady : opcode::playerRejoined, ToText(sender.seat));
            // The count that went out at his join found no match scene yet.
            if (roster_.SpectatorCount() > 0) Broadcast(opcode::spectatorCount, ToText(roster_.SpectatorCount()));
            // The result is ignored on purpose: in a running match it is false, though the rejoin
            // succeeded. During Loading it counts him as ready.
            OnSceneReady(sender);
            return true;
        default: return false;
    }
}

bool HostedMatch::OnSceneReady(Member& sender) {
    if (phase_ != Phase::Loading) return false;
    sender.isSceneReady = true;
    // Offline members count as well. Whoever drops out before his scene is ready holds up the
    // start until he returns or readySeconds run out.
    if (std::ranges::all_of(roster_.All(), &Member::isSceneReady)) {
        Enter(Phase::Running);
        Broadcast(opcode::startCommands);
    }
    return true;
}

bool HostedMatch::OnStatistics(const Member& sender, const std::string& text) {
    const auto statistics = JsonNode::Parse(text);
    // Finished follows at once, so a second report is refused and the first one stands.
    if (phase_ != Phase::Running || !sender.IsHost() || !statistics) return false;
    // Stored before Enter, whose report makes the statistics readable to the listener.
    statistics_ = *statistics;
    Enter(Phase::Finished);
    return true;
}

bool HostedMatch::ReceiveChat(const Member& sender, int opCode, const std::string& text) {
    if (opCode == opcode::chatSend) {
        if (text.size() > longestChatMessage) return false;
        auto& messages = phase_ == Phase::Lobby ? lobbyChat_ : matchChat_;
        // The oldest message makes room for the 201st.
        if (messages.size() == keptChatMessages) messages.erase(messages.begin());
        messages.emplace_back(text);
        Broadcast(opcode::chatMessage, text, &sender.peer);
        return true;
    }
    // The remaining codes of the chat range are refused.
    if (opCode != opcode::chatHistoryOfLobby && opCode != opcode::chatHistoryAfterMatch) return false;
    const auto& messages = opCode == opcode::chatHistoryOfLobby ? lobbyChat_ : matchChat_;
    // An empty history is an empty object, not an empty list. Only the member who asked gets the
    // answer.
    const std::string history = messages.empty() ? "{}" : JsonNode::Array(messages).Dump();
    context_.link.Send(sender.peer.connection, StateFrame(opcode::chatHistory, history));
    return true;
}

bool HostedMatch::ReceiveInLobby(Member& sender, int opCode, const std::string& text) {
    switch (opCode) {
        case opcode::lobbyJoin:
        case opcode::lobbyReady: {
            const auto record = JsonNode::Parse(text);
            // A member may only bring his own record.
            if (!record || (*record)["uuid"].AsString() != sender.peer.Uuid()) return false;
            sender.lobbyRecord = *record;
            break;
        }
        // He stays connected and keeps his seat, but drops out of the member list, and the lobby
        // cannot start until he has a record again.
        case opcode::lobbyLeave: sender.lobbyRecord = nullptr; break;
        case opcode::lobbyId:
            if (sender.peer.Uuid() != plan_.ownerUuid) return false;
            backendLobbyId_ = ParseInt(text).value_or(0);
            return true;
        case opcode::lobbyStart: return OnLobbyStart(sender);
        default: return false;
    }
    AnnounceLobbyMembers();
    // Being ready changes the member list but not the table.
    if (opCode != opcode::lobbyReady) AnnounceTable();
    return true;
}

bool HostedMatch::OnLobbyStart(const Member& sender) {
    if (sender.peer.Uuid() != plan_.ownerUuid) return false;
    if (TryToStartLobby()) return true;
    context_.link.Send(sender.peer.connection, StateFrame(opcode::startFailed, {}));
    return false;
}

bool HostedMatch::TryToStartLobby() {
    const auto isReady = [this](const Member& member) {
        const JsonNode& record = member.lobbyRecord;
        // The owner need not be ready, since starting is his own act, but he does need a record
        // like the others.
        return record.IsObject() && (member.peer.Uuid() == plan_.ownerUuid || record["isPlayerReady"].AsBool());
    };
    if (roster_.PlayerCount() < plan_.size || !std::ranges::all_of(roster_.All(), isReady)) return false;
    // The phase changes first, so the match is already loading when members get the room data, and
    // they have that data before they are told of the start.
    Enter(Phase::Loading);
    AnnounceRoomData();
    Broadcast(opcode::lobbyStarted);
    return true;
}

void HostedMatch::AnnounceLobbyMembers() {
    // A list without the owner tells the guests that he has left, but an agent is only late.
    const Member* owner = roster_.FindByUuid(plan_.ownerUuid);
    // For a person who owns the lobby the list goes out even without him, which is how guests
    // learn that he left.
    if (IsOwnedByAgent() && !(owner && owner->lobbyRecord.IsObject())) return;
    JsonNode list = JsonNode::Array();
    for (const Member& member : roster_.All()) {
        const JsonNode& record = member.lobbyRecord;
        if (!record.IsObject()) continue;
        list.Add({{"uuid", member.peer.Uuid()},
                  {"player_name", record["playerName"].AsString()},
                  {"avatar_id", record["avatarId"].AsString()},
                  {"is_host", member.peer.Uuid() == plan_.ownerUuid},
                  {"is_ready", record["isPlayerReady"].AsBool()},
                  {"id", record["id"].AsInt()},
                  {"clan", record["clanData"]}});
    }
    Broadcast(opcode::lobbyMembers, list.Dump());
}

void HostedMatch::AnnounceRoomData() {
    JsonNode players = JsonNode::Array();
    for (const Member& member : roster_.All()) players.Add(RoomPlayer(member.peer.Uuid(), ProfileOf(member)));
    // Encoded twice: the object becomes text, and that text becomes a quoted JSON string. A
    // receiver parses the data to a string, and that string to {"players": [...]}.
    Broadcast(opcode::roomData, JsonNode(JsonNode{{"players", players}}.Dump()).Dump());
}

JsonNode HostedMatch::ProfileOf(const Member& member) const {
    // What a player showed in the lobby goes before his account. It is put into the shape of a
    // profile so that RoomPlayer can read either.
    if (const JsonNode& record = member.lobbyRecord; record.IsObject()) {
        return {{"id", record["id"]},
                {"profile_name", record["playerName"]},
                {"avatar", {{"current", record["avatarId"]}}},
                {"clan", record["clanData"]}};
    }
    // Without a lookup the profile is empty, and RoomPlayer shows the uuid as the name.
    return context_.settings.findProfile ? context_.settings.findProfile(member.peer.Uuid()) : JsonNode();
}

}  // namespace dezaz::standin
