#pragma once

#include "engine/async/Task.h"
#include "server/support/HttpRequest.h"
#include "server/support/HttpResponse.h"

namespace dezaz::server {

// A small client for services other than the backend that answer with plain JSON records. A request that gets no
// answer still ends in a response: 503 when the device is offline, 408 after the time limit, 404 when the host's name
// does not resolve, 417 otherwise. Neither the handler nor the request need outlive the call.
class HttpRequestHandler {
public:
    explicit HttpRequestHandler(std::string baseURI) : BaseURI(std::move(baseURI)) {}

    template <class T>
    Task<HttpResponse<T>> SendRequestAsync(const IHttpRequest& request) const {
        return Typed<T>(SendHttpClientRequest(request.CreateRequestMessage(BaseURI)));
    }

    std::string BaseURI;
    double timeLimitSeconds = 15;

private:
    Task<UntypedHttpResponse> SendHttpClientRequest(HttpCall message) const;

    template <class T>
    static Task<HttpResponse<T>> Typed(Task<UntypedHttpResponse> exchange) {
        UntypedHttpResponse response = co_await exchange;
        co_return HttpResponse<T>(response.StatusCode, std::move(response.RawBody));
    }
};

}  // namespace dezaz::server
