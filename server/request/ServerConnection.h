#pragma once

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"
#include "server/request/HTTPRequest.h"

namespace dezaz {
class AudioClip;
class Texture;
}  // namespace dezaz

namespace dezaz::server {

class UnityServerConnection;

// A reply's text and its HTTP status, which is 0 when no reply came.
using ReplyCallback = Callback<const std::string&, int>;

// The transport. It shows no overlay, keeps no cache and does not retry. Exactly one of the two callbacks runs, in a
// later frame; a status of 400 or more is a failure.
class ServerConnection : public foundation::Service {
public:
    // The failure's text is "hostUnreachable", "timeout" or the reply's body. Requests of the types GET_IMAGE and
    // NONE are not sent and never answered.
    virtual void Request(const HTTPRequest& request, ReplyCallback onSuccess, ReplyCallback onFailure,
                         Callback<int> downloadProgress = {}) = 0;
    // The failure's text says what went wrong; bytes that cannot be decoded are a failure too.
    virtual void RequestGetTexture(const HTTPRequest& request, Callback<const Texture&> onSuccess,
                                   ReplyCallback onFailure) = 0;
    virtual void RequestGetSound(const HTTPRequest& request, Callback<const AudioClip&> onSuccess,
                                 Callback<const std::string&> onFailure) = 0;

    // For the requests that are constructed from now on.
    virtual void SetUrl(std::string url) = 0;
    virtual void SetConnectionPrefab(const UnityServerConnection& connection) = 0;
    virtual const std::string& GetBaseUrl() const = 0;
};

}  // namespace dezaz::server
