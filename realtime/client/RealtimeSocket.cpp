/*
 * Turns calls on the realtime service into JSON requests and its JSON back into records. A request
 * goes through Request to the channel, which pairs it with its reply; ReadingWith then applies one
 * of the readers below to a successful result, or hands the failure on. Frames without an id come
 * to OnNotice, which picks a callback by their type. Connect must come first, since it makes the
 * channel: without one a request fails and a match state is dropped.
 */
#include "realtime/client/RealtimeSocket.h"

#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "engine/loop/MainThread.h"
#include "realtime/client/Protocol.h"
#include "realtime/client/RequestChannel.h"

namespace dezaz::realtime {
namespace {

UserPresence ReadPresence(const JsonNode& node) {
    return {node["user_id"].AsString(), node["username"].AsString()};
}

std::vector<UserPresence> ReadPresences(const JsonNode& list) {
    std::vector<UserPresence> presences;
    for (const JsonNode& item : list.Items()) presences.push_back(ReadPresence(item));
    return presences;
}

MatchRecord ReadMatch(const JsonNode& result) {
    return {result["match_id"].AsString(), ReadPresences(result["presences"])};
}

// For requests where success is the whole answer, so the result is not looked at.
Result<> ReadNothing(const JsonNode&) {
    return {};
}

template <class Properties>
JsonNode WriteProperties(const Properties& properties) {
    JsonNode object = JsonNode::Object();
    for (const auto& [name, value] : properties) object.Set(name, value);
    return object;
}

}  // namespace

RealtimeSocket::RealtimeSocket() = default;

// Defined here because the header only declares RequestChannel, and the unique_ptr needs the full
// type to delete it.
RealtimeSocket::~RealtimeSocket() = default;

void RealtimeSocket::Connect(const std::string& url, const Session& session, const ConnectOptions& options,
                             Reply<> reply) {
    isConnected_ = false;
    // The old channel is destroyed here and calls nobody, so its connection ends without onClosed.
    channel_ = std::make_unique<RequestChannel>(url, options.timeoutSeconds);
    channel_->onNotice = [this](const JsonNode& notice) { OnNotice(notice); };
    channel_->onClosed = [this] {
        // The flag is cleared before the call, so onClosed already sees IsConnected false. Until
        // the connect request is answered it is false anyway, and a failure then reaches only the
        // reply.
        if (std::exchange(isConnected_, false)) Call(onClosed);
    };
    Request({{"type", "connect"},
             {"token", session.token},
             {"appear_online", options.appearOnline},
             {"language", options.language}},
            ReadingWith<void>(ReadNothing, [this, reply](const Result<>& result) {
                isConnected_ = static_cast<bool>(result);
                // Close comes before the reply, which may call Connect again: the other way round
                // it would drop the new connection.
                if (!result) Close();
                Call(reply, result);
            }));
}

void RealtimeSocket::Close() {
    isConnected_ = false;
    channel_.reset();
}

void RealtimeSocket::Rpc(const std::string& name, const std::string& payload, Reply<std::string> reply) {
    Request({{"type", "rpc"}, {"name", name}, {"payload", payload}},
            ReadingWith([](const JsonNode& result) { return result["payload"].AsString(); }, std::move(reply)));
}

// The properties go out as two objects, so a name may stand in both, once with a text and once
// with a number.
void RealtimeSocket::AddMatchmaker(const MatchmakerRequest& request, Reply<std::string> ticket) {
    Request({{"type", "add_ticket"},
             {"query", request.query},
             {"min", request.minCount},
             {"max", request.maxCount},
             {"strings", WriteProperties(request.stringProperties)},
             {"numbers", WriteProperties(request.numericProperties)}},
            ReadingWith([](const JsonNode& result) { return result["ticket"].AsString(); }, std::move(ticket)));
}

void RealtimeSocket::RemoveMatchmaker(const std::string& ticket, Reply<> reply) {
    Request({{"type", "remove_ticket"}, {"ticket", ticket}}, ReadingWith(ReadNothing, std::move(reply)));
}

void RealtimeSocket::CreateMatch(Reply<MatchRecord> reply) {
    Request({{"type", "create_match"}}, ReadingWith(ReadMatch, std::move(reply)));
}

void RealtimeSocket::JoinMatch(const std::string& matchId, Reply<MatchRecord> reply) {
    Request({{"type", "join_match"}, {"match_id", matchId}}, ReadingWith(ReadMatch, std::move(reply)));
}

// Sends the token alone; the match's id comes back in the record.
void RealtimeSocket::JoinMatch(const MatchmakerMatched& matched, Reply<MatchRecord> reply) {
    Request({{"type", "join_match"}, {"token", matched.token}}, ReadingWith(ReadMatch, std::move(reply)));
}

void RealtimeSocket::LeaveMatch(const std::string& matchId, Reply<> reply) {
    Request({{"type", "leave_match"}, {"match_id", matchId}}, ReadingWith(ReadNothing, std::move(reply)));
}

void RealtimeSocket::SendMatchState(const std::string& matchId, int opCode, const std::string& text,
                                    const std::optional<std::vector<UserPresence>>& presences) {
    JsonNode request{{"type", "match_state"}, {"match_id", matchId}, {"op_code", opCode}, {"data", text}};
    if (presences) {
        // An empty list still sends "to" as []; only without a list is the key left out.
        JsonNode& addressees = request.Set("to", JsonNode::Array());
        for (const UserPresence& presence : *presences) addressees.Add(presence.userId);
    }
    if (channel_) channel_->Tell(request);
}

// A channel that the service has ended stays in place and fails requests itself, with the same
// message.
void RealtimeSocket::Request(JsonNode request, Reply<JsonNode> reply) {
    if (channel_) return channel_->Request(std::move(request), std::move(reply));
    // Posted, so that the reply does not run inside the call that made the request. It needs no
    // check for being empty, since each caller makes it with ReadingWith.
    MainThread::Post(Bind(this, [reply] { reply(Failure{"The socket is not connected"}); }));
}

void RealtimeSocket::OnNotice(const JsonNode& notice) {
    const std::string& type = notice["type"].AsString();
    if (type == "match_state") {
        OnMatchStateNotice(notice);
    } else if (type == "matched") {
        Call(onMatchmakerMatched, MatchmakerMatched{notice["ticket"].AsString(), notice["token"].AsString()});
    } else if (type == "presences") {
        Call(onMatchPresence, MatchPresenceEvent{notice["match_id"].AsString(), ReadPresences(notice["joins"]),
                                                 ReadPresences(notice["leaves"])});
    }
}

void RealtimeSocket::OnMatchStateNotice(const JsonNode& notice) {
    MatchState state{notice["match_id"].AsString(), notice["op_code"].AsInt(-1), notice["data"].AsString()};
    // Must be set before the check below, which lets the same op code through when the service
    // itself sends it.
    if (!notice["sender"].IsNull()) state.sender = ReadPresence(notice["sender"]);
    // Otherwise any member could name himself host, or end the match for everybody.
    if (state.sender && opcode::IsServiceSignal(state.opCode)) {
        return Log::Warning("[RealtimeSocket] Dropped the service signal {} that a member sent", state.opCode);
    }
    Call(onMatchState, state);
}

}  // namespace dezaz::realtime
