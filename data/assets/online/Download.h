#pragma once

#include "engine/async/Promise.h"
#include "engine/net/http/HttpClient.h"

namespace dezaz::data {

// A plain GET that carries none of the backend's headers. HttpCall's default limits the size.
inline Task<HttpReply> Download(std::string url) {
    return Answer<HttpReply>([&url](Promise<HttpReply> done) {
        HttpClient::Send({.url = std::move(url)}, [done](const HttpReply& reply) { done.Resolve(reply); });
    });
}

}  // namespace dezaz::data
