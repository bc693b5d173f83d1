#pragma once

#include "server/request/ServerConnection.h"

namespace dezaz::devtools {

// A backend without a socket. It knows the sponsors' pictures of the mocked fields, and has never heard of the rest,
// so that no reply replaces what the other mocks have filled in.
class MockedServerConnection final : public Object, public server::ServerConnection {
public:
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
    std::string baseUrl_ = "http://backend.invalid";
};

}  // namespace dezaz::devtools
