#pragma once

#include "engine/async/Task.h"
#include "engine/net/http/HttpCall.h"

namespace dezaz::rooms {

struct IHttpClient {
    virtual ~IHttpClient() = default;
    // Any status is an ordinary answer; it is 0 when none came.
    virtual Task<HttpReply> SendAsync(HttpCall request) = 0;
};

struct EngineHttpClient final : IHttpClient {
    Task<HttpReply> SendAsync(HttpCall request) override;
};

}  // namespace dezaz::rooms
