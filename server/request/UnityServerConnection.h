#pragma once

#include "server/request/ServerConnection.h"

namespace dezaz {
struct HttpCall;
}

namespace dezaz::server {

// The wire form of each kind of request, and the decision between its success and its failure. An exchange needs
// nothing of this object once it has started.
class UnityServerConnection {
public:
    void Request(const HTTPRequest& request, ReplyCallback onSuccess, ReplyCallback onFailure,
                 Callback<int> downloadProgress) const;
    void RequestGetTexture(const HTTPRequest& request, Callback<const Texture&> onSuccess,
                           ReplyCallback onFailure) const;
    void RequestGetSound(const HTTPRequest& request, Callback<const AudioClip&> onSuccess,
                         Callback<const std::string&> onFailure) const;

    // "?a=1&b=2", not escaped.
    static std::string FormatedParameters(const NamedTexts& parameters);
    // Takes the stored ServerTimeoutValue as the time limit of all later requests; below 1 it leaves the default.
    static void UpdateTimeoutValue();

    // In seconds; 0 is no limit.
    int defaultTimeout = 20;

private:
    HttpCall PlainCall(const HTTPRequest& request) const;
    HttpCall VerbCall(const HTTPRequest& request) const;
};

}  // namespace dezaz::server
