#pragma once

#include <optional>

#include "data/store/testing/StoreTest.h"
#include "server/request/GeneralPurposeRequest.h"
#include "standin/backend/Backend.h"

namespace dezaz::server {

// Registers the event bus, the configuration manager and a transport for that address, where they are missing.
void InstallTransport(const std::string& baseUrl);

// What a request's caller heard.
template <class T>
struct Outcome {
    std::optional<T> response;
    std::vector<std::string> failures;
};

// The data store, the event bus and the transport, talking to a stand-in backend on a free port:
//
//   backend.AnswerOnce("/api/player/wallet/", standin::Reply::Refusal(503, "maintenance_mode"));
//   SignInNewPlayer();
//   EXPECT_EQ(Send(std::make_shared<WalletRequest>()).failures.size(), 1);
class BackendTest : public data::StoreTest {
protected:
    BackendTest() { InstallTransport(backend.Address()); }

    // The client starts again on the same device; the backend runs on.
    void RestartClient();
    // Makes an account in the backend, stores its id and credentials in the client, and returns the id.
    int SignInNewPlayer();
    // Runs frames until no request is under way.
    void AwaitReplies();

    template <class Request>
    Outcome<typename Request::Response> Send(const std::shared_ptr<Request>& request) {
        const auto outcome = std::make_shared<Outcome<typename Request::Response>>();
        request->SendRequest([outcome](const auto& response) { outcome->response.emplace(response); },
                             [outcome](const std::string& text) { outcome->failures.push_back(text); });
        AwaitReplies();
        return *outcome;
    }

    standin::Backend backend;
};

}  // namespace dezaz::server
