#pragma once

#include <map>

#include "engine/base/Signal.h"
#include "rooms/rest/IHttpClient.h"
#include "rooms/rest/ZezuvEviApi.h"

namespace dezaz::devtools {

// The room backend on fixed data, which answers at once. Only its ban list remembers anything.
class FakeHubApi : public rooms::ZezuvEviApi {
public:
    // It opens no real room.
    static constexpr char roomPassword[] = "907381";

    static JsonNode FakePlayer(int id);
    // The real backend has no such route.
    static rooms::Reply<rooms::RequestActionResponse> ConvertRoomToVip(std::string roomId);

    // What a server would send over the socket.
    Signal<const std::string& /*itemId*/, int /*targetPlayerId*/> EmoteSent;
    Signal<const std::string&> ReactionSent, StickerSent;

    bool FailMarkReady = false;
    bool FailMarkNotReady = false;
    std::string ReadyFailureError = "ready_failed";
    // Of each route, oldest first, the refused ones too.
    std::map<rooms::Route, std::vector<rooms::ApiCall>> calls;

protected:
    using Answer = rooms::ApiResult<JsonNode>;

    rooms::Reply<JsonNode> Send(rooms::ApiCall call) override;

private:
    std::optional<Answer> Refusal(const rooms::ApiCall& call) const;
    void Echo(const rooms::ApiCall& call) const;
    JsonNode ChangeBans(const rooms::ApiCall& call);

    std::vector<int> banList_;
};

// Gives every request the same reply.
struct FakeHttpClient final : rooms::IHttpClient {
    explicit FakeHttpClient(HttpReply reply) : response(std::move(reply)) {}

    Task<HttpReply> SendAsync(HttpCall request) override {
        requests.push_back(std::move(request));
        co_return response;
    }

    HttpReply response;
    std::vector<HttpCall> requests;
};

}  // namespace dezaz::devtools
