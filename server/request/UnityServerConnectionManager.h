/*
 * Joins the settings of the transport, a base address and a connection, with the request methods
 * that use that connection.
 */
#pragma once

#include "engine/base/Object.h"
#include "server/request/UnityServerConnection.h"

namespace dezaz::server {

// The registered ServerConnection. Its ServerConnectionConfigurer must be known to the configuration manager.
class UnityServerConnectionManager final : public Object, public ServerConnection {
public:
    UnityServerConnectionManager();

    void Request(const HTTPRequest& request, ReplyCallback onSuccess, ReplyCallback onFailure,
                 Callback<int> downloadProgress = {}) override;
    // Not an override, so a caller needs this class rather than ServerConnection to reach it.
    void RequestWithoutLoading(const HTTPRequest& request, ReplyCallback onSuccess, ReplyCallback onFailure,
                               Callback<int> downloadProgress = {});
    void RequestGetTexture(const HTTPRequest& request, Callback<const Texture&> onSuccess,
                           ReplyCallback onFailure) override;
    void RequestGetSound(const HTTPRequest& request, Callback<const AudioClip&> onSuccess,
                         Callback<const std::string&> onFailure) override;

    void SetUrl(std::string baseUrl) override { url = std::move(baseUrl); }
    // The reference shows later SetUrl calls too; copy the text to keep the old address for a
    // comparison.
    const std::string& GetBaseUrl() const override { return url; }
    // Stores a copy, so later changes to the caller's connection have no effect here; calls
    // already sent keep their time limit.
    void SetConnectionPrefab(const UnityServerConnection& connection) override { conPrefab = connection; }
    const UnityServerConnection& GetConnectionPrefab() const { return conPrefab; }
    int GetResponseCodeError() const { return 0; }

private:
    UnityServerConnection conPrefab;
    std::string url;
};

}  // namespace dezaz::server
