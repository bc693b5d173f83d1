#pragma once

#include <memory>
#include <vector>

#include "server/request/MainServerRequest.h"

namespace dezaz::server {

// A request that waits in a queue, with its callbacks. Requests of any response type can share a queue.
class RequestQueryData {
public:
    template <class Request>
    RequestQueryData(std::shared_ptr<Request> waiting, Callback<const typename Request::Response&> onSucceed,
                     FailureCallback onFailure)
        : request(waiting), send_([=](Action afterSuccess, Action afterFailure) {
              waiting->SendRequest([=](const auto& response) { Call(onSucceed, response), Call(afterSuccess); },
                                   [=](const std::string& text) { Call(onFailure, text), Call(afterFailure); });
          }) {}

    // The actions run after the entry's own callbacks.
    void Send(Action afterSuccess, Action afterFailure) const {
        send_(std::move(afterSuccess), std::move(afterFailure));
    }

    std::shared_ptr<ServerRequest> request;

private:
    Callback<Action, Action> send_;
};

struct RequestList : IData {
    template <class Request>
    void RegisterRequestQuery(std::shared_ptr<Request> request, Callback<const typename Request::Response&> onSucceed,
                              FailureCallback onFailure) {
        requestQuery.emplace_back(std::move(request), std::move(onSucceed), std::move(onFailure));
    }

    std::vector<RequestQueryData> requestQuery;
};

}  // namespace dezaz::server
