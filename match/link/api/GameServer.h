#pragma once

#include <concepts>

#include "engine/async/Task.h"
#include "match/link/api/Message.h"
#include "match/link/contract/Request.h"

namespace dezaz::match {

// The presenters' port to the server that runs the match. Its answers come through the PresenterRegistry.
class GameServer {
public:
    virtual ~GameServer() = default;

    // The caller fills in requesterId, the link the ids of match and client. Nobody needs to await the task.
    template <std::derived_from<Request> T>
    Task<> SendRequest(T data) {
        return Send(Message::Of(Envelope::Request, std::move(data)));
    }
    // For the chat's requests, which are their own envelope.
    template <std::derived_from<GeneralGameRequestModel> T>
    Task<> SendGeneralRequest(T data) {
        return Send(Message::Bare(std::move(data)));
    }
    // What both of them come to.
    virtual Task<> Send(Message request) = 0;

    // Ends when the attempt has ended, however it went.
    virtual Task<> ConnectAsync() = 0;
    // These do not wait. The first takes the stored address.
    virtual void Connect() = 0;
    virtual void Connect(std::string ip, int port) = 0;
    // Throws when the text is no GUID.
    virtual void SetMatchId(std::string_view matchId) = 0;
    // Never fails. What was sent before still goes out.
    virtual Task<> DisconnectAsync() = 0;
    virtual void Dispose() { DisconnectAsync(); }
};

}  // namespace dezaz::match
