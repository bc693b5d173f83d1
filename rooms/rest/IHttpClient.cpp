/*
 * Adapts the engine's callback-based HTTP client to an awaitable Task, setting a limit of 30
 * seconds on each request.
 */
#include "rooms/rest/IHttpClient.h"

#include "engine/async/Promise.h"
#include "engine/net/http/HttpClient.h"

namespace dezaz::rooms {

Task<HttpReply> EngineHttpClient::SendAsync(HttpCall request) {
    request.timeLimitSeconds = 30;
    return Answer<HttpReply>([&request](Promise<HttpReply> done) {
        HttpClient::Send(std::move(request), [done](const HttpReply& reply) { done.Resolve(reply); });
    });
}

}  // namespace dezaz::rooms
