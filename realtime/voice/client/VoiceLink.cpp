/*
 * Holds one WebSocket and has at most one request open on it: a greeting, a join or a leave. Ask
 * numbers and sends the request and hands out a task; the reply with the same number settles it in
 * OnMessage and moves state_. A newer request withdraws the older one, whose late reply then no
 * longer matches. Voice travels as binary messages and the rest as JSON. A broken, refused or
 * timed-out connection ends in Drop, which clears the state before it tells the listeners.
 */
#include "realtime/voice/client/VoiceLink.h"

#include "engine/async/Tasks.h"
#include "realtime/voice/client/VoiceProtocol.h"

namespace dezaz::realtime {
namespace {

constexpr WebSocketLimits voiceSocketLimits{
    .maxMessageBytes = 64 << 10, .maxQueuedBytes = 64 << 10, .silenceSeconds = 10};

// Wraps an answer that needs no asking, so that a caller can await it like a real reply.
Task<VoiceAnswer> AnswerAtOnce(VoiceAnswer answer = {}) {
    co_return answer;
}

VoiceDisconnectCause CauseOf(const WebSocketClosure& closure) {
    switch (closure.cause) {
        case WebSocketClosure::Cause::NeverOpened: return VoiceDisconnectCause::Unreachable;
        case WebSocketClosure::Cause::Closed: return VoiceDisconnectCause::ByService;
        case WebSocketClosure::Cause::Lost: break;
    }
    return VoiceDisconnectCause::Timeout;
}

}  // namespace

std::string NameOf(VoiceDisconnectCause cause) {
    constexpr const char* names[] = {"ByClient", "Unreachable", "Refused", "Timeout", "ByService"};
    return names[static_cast<int>(cause)];
}

Task<VoiceAnswer> VoiceLink::Connect(const std::string& url, JsonNode greeting) {
    // A second caller shares the greeting under way, and his own url and greeting are not used.
    if (state_ == State::Greeting) return request_->answer.GetTask();
    if (IsConnected()) return AnswerAtOnce();
    socket_ = std::make_unique<WebSocketClient>(
        WebSocketClient::Options{.url = url, .limits = voiceSocketLimits},
        WebSocketClient::Handlers{
            .onMessage = Bind(this, &VoiceLink::OnMessage),
            .onClose = Bind(this, [this](const WebSocketClosure& closure) { Drop(CauseOf(closure)); }),
        });
    return Ask(State::Greeting, std::move(greeting));
}

Task<VoiceAnswer> VoiceLink::Join(const std::string& room, const std::string& token) {
    if (!IsConnected()) return AnswerAtOnce({VoiceAnswer::disconnected, "Not connected"});
    // A repeated join shares the open request or succeeds at once. Any other room makes the link
    // forget the present one first.
    if (room == room_ && state_ == State::Joining) return request_->answer.GetTask();
    if (room == room_ && state_ == State::InRoom) return AnswerAtOnce();
    ForgetRoom();
    room_ = room;
    return Ask(State::Joining, {{"op", voice_protocol::join}, {"room", room}, {"token", token}});
}

void VoiceLink::Leave(Seat seat) {
    if (state_ != State::Joining && state_ != State::InRoom) return;
    // While still joining there is no room to wait for, so the link counts as Connected at once.
    // The new request number makes a late acceptance of the join void.
    Ask(InRoom() ? State::Leaving : State::Connected, {{"op", voice_protocol::leave}, {"keep", seat == Seat::Keep}});
}

void VoiceLink::SendFrame(const std::string& frame) {
    if (state_ == State::InRoom) socket_->SendBinary(frame);
}

void VoiceLink::SendEvent(int code, const std::string& data) {
    if (state_ == State::InRoom)
        socket_->SendText(JsonNode{{"op", voice_protocol::event}, {"code", code}, {"data", data}}.Dump());
}

Task<VoiceAnswer> VoiceLink::Ask(State waitingState, JsonNode request) {
    Settle({VoiceAnswer::withdrawn, "Withdrawn"});
    state_ = waitingState;
    request.Set("id", ++requestNumber_);
    socket_->SendText(request.Dump());
    const Task<VoiceAnswer> answer = request_.emplace(Request{}).answer.GetTask();
    if (patienceMilliseconds > 0) GiveUpOn(answer);
    return answer;
}

Task<> VoiceLink::GiveUpOn(Task<VoiceAnswer> answer) {
    co_await EndsWithin(patienceMilliseconds, answer);
    // A withdrawn request is done as well, so the watch over an old one cannot end a connection
    // that has moved on.
    if (answer.IsDone()) co_return;
    // Settled before Drop, which would otherwise answer with disconnected instead of timedOut.
    Settle({VoiceAnswer::timedOut, "Timeout"});
    Drop(VoiceDisconnectCause::Timeout);
}

void VoiceLink::Settle(VoiceAnswer answer) {
    if (request_) request_->answer.Resolve(std::move(answer));
    request_.reset();
}

void VoiceLink::OnMessage(const WebSocketMessage& message) {
    const std::string_view bytes = message.data;
    if (message.kind == WebSocketPayload::Binary) {
        if (state_ != State::InRoom || bytes.size() <= voice_protocol::actorBytes) return;
        // The high byte comes first: 1 and 44 make actor 300. The casts keep bytes above 127 from
        // turning negative.
        const int actor = static_cast<unsigned char>(bytes[0]) << 8 | static_cast<unsigned char>(bytes[1]);
        return frameReceived.Emit(actor, bytes.substr(voice_protocol::actorBytes));
    }
    const JsonNode json = JsonNode::Parse(bytes).ValueOr({});
    const std::string& operation = json["op"].AsString();
    if (request_ && json["id"].AsInt() == requestNumber_) {
        if (operation == voice_protocol::accepted) OnAccepted(json);
        if (operation == voice_protocol::refused) OnRefused(json);
    } else if (operation == voice_protocol::entered) {
        Admit(json);
    } else if (operation == voice_protocol::exited) {
        // An unknown actor gives an empty handle, so no one is told that a member left who was
        // never admitted.
        if (const auto member = members_.extract(json["actor"].AsInt())) memberLeft.Emit(member.mapped());
    } else if (operation == voice_protocol::event) {
        eventReceived.Emit(json["actor"].AsInt(), json["code"].AsInt(), json["data"].AsString());
    }
}

void VoiceLink::OnAccepted(const JsonNode& reply) {
    Settle({});
    if (state_ == State::Greeting) {
        state_ = State::Connected;
        connected.Emit();
    } else if (state_ == State::Joining) {
        // Set before the members are read, since Admit turns them away in any other state.
        state_ = State::InRoom;
        actorNumber_ = reply["actor"].AsInt();
        for (const JsonNode& member : reply["members"].Items()) Admit(member);
    } else {
        ForgetRoom();
    }
}

void VoiceLink::OnRefused(const JsonNode& reply) {
    // A code below 1 becomes 1, so that a refusal which names none still carries one.
    Settle({std::max(reply["code"].AsInt(), 1), reply["message"].AsString()});
    // A refused greeting ends the connection; a refused join keeps it open for another room.
    state_ == State::Greeting ? Drop(VoiceDisconnectCause::Refused) : ForgetRoom();
}

void VoiceLink::Admit(const JsonNode& member) {
    if (state_ != State::InRoom || members_.size() >= voice_protocol::largestRoom) return;
    const VoiceMember newcomer{member["actor"].AsInt(), member["user"].AsString()};
    // An actor named twice is kept and announced once; a second signal would make a second speaker
    // for him.
    if (members_.emplace(newcomer.actorNumber, newcomer).second) memberEntered.Emit(newcomer);
}

void VoiceLink::ForgetRoom() {
    const bool wasInRoom = InRoom();
    // Judged by socket_, which is why Drop resets the socket before it comes here.
    state_ = socket_ ? State::Connected : State::Disconnected;
    members_.clear();
    if (wasInRoom) roomLeft.Emit();
}

void VoiceLink::Drop(VoiceDisconnectCause cause) {
    if (!socket_) return;
    const bool isWished = cause == VoiceDisconnectCause::ByClient;
    // Read now, because ForgetRoom changes state_. A connection that breaks while leaving does not
    // count as a lost room.
    const bool losesRoom = state_ == State::InRoom && !isWished;
    socket_.reset();
    Settle({isWished ? VoiceAnswer::withdrawn : VoiceAnswer::disconnected, NameOf(cause)});
    ForgetRoom();
    disconnected.Emit(cause);
    // Comes last, when room and connection are both cleared and a listener can begin to rejoin.
    if (losesRoom) interrupted.Emit();
}

}  // namespace dezaz::realtime
