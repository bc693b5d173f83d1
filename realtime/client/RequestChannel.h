#pragma once

#include <map>

#include "engine/async/Task.h"
#include "engine/base/Object.h"
#include "engine/json/JsonNode.h"
#include "engine/loop/MainThread.h"
#include "engine/net/websocket/WebSocketClient.h"
#include "realtime/client/Records.h"

namespace dezaz::realtime {

// A connection to the service that pairs replies with their requests. When it ends, every open request fails and
// then onClosed runs; when it is destroyed, nobody is called. The time limit holds for opening it and for each reply.
class RequestChannel final : public Object {
public:
    RequestChannel(const std::string& url, double limitSeconds);

    Callback<const JsonNode&> onNotice;
    Action onClosed;

    void Request(JsonNode request, Reply<JsonNode> reply);
    void Tell(const JsonNode& request);
    bool HasEnded() const { return hasEnded_; }
    bool IsIdle() const { return open_.empty(); }

private:
    struct OpenRequest {
        Reply<JsonNode> reply;
        OutsideWork work;
    };

    Task<> FailWhenOverdue(int id);
    void Receive(const WebSocketMessage& message);
    void End(const std::string& reason);

    double limitSeconds_;
    WebSocketClient socket_;
    std::map<int, OpenRequest> open_;
    int lastId_ = 0;
    bool hasEnded_ = false;
};

// Turns a reply that takes a T into one that takes the result's JSON.
template <class T, class Reader>
Reply<JsonNode> ReadingWith(Reader read, Reply<T> reply) {
    return [read, reply = std::move(reply)](const Result<JsonNode>& result) {
        Call(reply, result ? Result<T>(read(*result)) : Result<T>(result.GetFailure()));
    };
}

}  // namespace dezaz::realtime
