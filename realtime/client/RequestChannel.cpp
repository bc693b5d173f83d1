/*
 * Gives each request the next id and keeps its reply under that id until an answer, the time limit
 * or the end of the socket takes it out. Whoever takes the entry out of open_ answers it, so a
 * reply runs at most once. Frames without an id go to onNotice.
 */
#include "realtime/client/RequestChannel.h"

#include "engine/base/Bind.h"
#include "engine/base/Log.h"

namespace dezaz::realtime {

RequestChannel::RequestChannel(const std::string& url, double limitSeconds)
    : limitSeconds_(limitSeconds),
      socket_({.url = url, .limits = {.handshakeSeconds = limitSeconds}},
              {.onMessage = [this](const WebSocketMessage& message) { Receive(message); },
               .onClose = [this](const WebSocketClosure& closure) { End(closure.reason); }}) {}

void RequestChannel::Request(JsonNode request, Reply<JsonNode> reply) {
    if (hasEnded_) {
        MainThread::Post(Bind(this, [reply] { Call(reply, Failure{"The socket is not connected"}); }));
        return;
    }
    request.Set("id", ++lastId_);
    open_[lastId_].reply = std::move(reply);
    Tell(request);
    FailWhenOverdue(lastId_);
}

// A service that is stuck may go on answering pings, so the socket alone would never notice.
Task<> RequestChannel::FailWhenOverdue(int id) {
    co_await RealSeconds(limitSeconds_);
    // An answered request is no longer in open_, and each has an id of its own, so its timer then
    // finds nothing.
    if (const auto request = open_.extract(id)) Call(request.mapped().reply, Failure{"The service did not answer"});
}

void RequestChannel::Tell(const JsonNode& request) {
    socket_.SendText(request.Dump());
}

void RequestChannel::Receive(const WebSocketMessage& message) {
    const auto frame = JsonNode::Parse(message.data);
    if (!frame) return Log::Warning("[RequestChannel] Dropped an unreadable frame: {}", frame.Message());
    if (!frame->Contains("id")) return Call(onNotice, *frame);

    const auto request = open_.extract((*frame)["id"].AsInt());
    // An answer to request 3 that comes after its time limit finds no entry and is dropped.
    if (!request) return;
    const JsonNode* error = frame->Find("error");
    Call(request.mapped().reply,
         error ? Result<JsonNode>(Failure{error->AsString()}) : Result<JsonNode>((*frame)["result"]));
}

void RequestChannel::End(const std::string& reason) {
    // Set first, so that a request made by one of these replies fails by itself instead of
    // entering open_, which is emptied before the loop.
    hasEnded_ = true;
    const LifeToken life = Life();
    for (const auto& [id, request] : std::exchange(open_, {})) {
        RunLoggingFailure([&] { Call(request.reply, Failure{reason}); });
        // A reply may destroy this channel, as a failed connect does through Close; onClosed is
        // then gone too.
        if (!life.IsAlive()) return;
    }
    Call(onClosed);
}

}  // namespace dezaz::realtime
