#pragma once

#include "engine/json/JsonNode.h"
#include "server/request/ServerConnection.h"

namespace dezaz::devtools {

// A backend without a socket. It knows the sponsors' pictures of the mocked fields and what a scene has taught it. It
// has never heard of the rest, so that no reply replaces what the other mocks have filled in.
class MockedServerConnection final : public Object, public server::ServerConnection {
public:
    // Of two pieces that fit an address the earlier counts. Nothing happens in a client on a real backend.
    static void Answer(std::string pieceOfAddress, const JsonNode& body = JsonNode::Object());
    static void AnswerOwnProfile();

    void Request(const server::HTTPRequest& request, server::ReplyCallback onSuccess, server::ReplyCallback onFailure,
                 Callback<int> downloadProgress) override;
    void RequestGetTexture(const server::HTTPRequest&, Callback<const Texture&>,
                           server::ReplyCallback onFailure) override;
    void RequestGetSound(const server::HTTPRequest&, Callback<const AudioClip&>,
                         Callback<const std::string&> onFailure) override;

    void SetUrl(std::string url) override { baseUrl_ = std::move(url); }
    void SetConnectionPrefab(const server::UnityServerConnection&) override {}
    const std::string& GetBaseUrl() const override { return baseUrl_; }

private:
    std::vector<std::pair<std::string, std::string>> replies_;
    std::string baseUrl_ = "http://backend.invalid";
};

}  // namespace dezaz::devtools
