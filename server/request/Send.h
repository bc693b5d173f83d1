#pragma once

#include "engine/async/Promise.h"
#include "engine/base/Result.h"

namespace dezaz::server {

// A request as something to await. The failure's message is the text that a failure callback would get.
//
//   const auto price = co_await server::Send<PriceRequest>(item);
//   if (!price) co_return ShowError(price.Message());
template <class Request>
Task<Result<typename Request::Response>> Send(std::shared_ptr<Request> request) {
    using Outcome = Result<typename Request::Response>;
    const Promise<Outcome> done;
    request->SendRequest([done](const typename Request::Response& response) { done.Resolve(Outcome(response)); },
                         [done](const std::string& text) { done.Resolve(Outcome(Failure{text})); });
    return done.GetTask();
}

template <class Request, class... Arguments>
    requires std::is_constructible_v<Request, Arguments...>
Task<Result<typename Request::Response>> Send(Arguments&&... arguments) {
    return Send(std::make_shared<Request>(std::forward<Arguments>(arguments)...));
}

}  // namespace dezaz::server
