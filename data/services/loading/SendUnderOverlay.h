#pragma once

#include "data/services/loading/LoadingOverlay.h"
#include "server/request/Send.h"

namespace dezaz::data {

// Blocks the screen until the reply is there. The overlay comes down first, and also when the callbacks' owner is gone.
template <class Request>
void SendUnderOverlay(const std::shared_ptr<Request>& request, Callback<const typename Request::Response&> onSucceed,
                      Callback<const std::string&> onFailure, const std::string& message = {}) {
    Overlay().StartShowingLoadingOverlay(message);
    request->SendRequest(AfterOverlay(std::move(onSucceed)), AfterOverlay(std::move(onFailure)));
}

// The same to await:  const auto clan = co_await data::SendUnderOverlay(std::make_shared<RenameRequest>(name));
template <class Request>
Task<Result<typename Request::Response>> SendUnderOverlay(std::shared_ptr<Request> request, std::string message = {}) {
    Overlay().StartShowingLoadingOverlay(message);
    auto outcome = co_await server::Send(std::move(request));
    Overlay().StopShowingLoadingOverlay();
    co_return outcome;
}

}  // namespace dezaz::data
