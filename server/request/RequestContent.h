#pragma once

#include "engine/base/Format.h"
#include "engine/json/JsonNode.h"
#include "engine/net/http/Url.h"
#include "server/request/HTTPRequest.h"

namespace dezaz::server {

// Stands for the transport's base address.
inline constexpr std::string_view defaultBaseUrl = "NaN";

// What a request class says about its endpoint; made by the Get, Post, Put, Patch and Delete that it inherits.
struct RequestContent {
    // For the few requests that are made before a token exists.
    RequestContent&& WithoutToken() && {
        shouldIncludeTokenHeader = false;
        return std::move(*this);
    }
    // For a service other than the backend.
    RequestContent&& At(std::string baseUrl) && {
        customBaseURL = std::move(baseUrl);
        return std::move(*this);
    }

    HTTPRequestType type = HTTPRequestType::NONE;
    std::string link;
    JsonNode body = JsonNode::Object();
    bool shouldIncludeTokenHeader = true;
    std::string customBaseURL{defaultBaseUrl};
};

// A path with its values percent-encoded: Link("/api/player/{}/?name={}", id, name).
template <class... Values>
std::string Link(std::string_view pattern, const Values&... values) {
    return Format(pattern, Url::Escape(ToText(values))...);
}

}  // namespace dezaz::server
