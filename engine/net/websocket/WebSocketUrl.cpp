/*
 * Splits a WebSocket address into what dialing and the handshake need, and gives nothing if the
 * text does not parse or has another scheme.
 */
#include "engine/net/websocket/WebSocketUrl.h"

#include "engine/net/http/Url.h"

namespace dezaz {

std::optional<WebSocketUrl> WebSocketUrl::Parse(std::string_view text) {
    const auto url = Url::Parse(text);
    if (!url) return {};
    const bool secure = url->scheme == "wss" || url->scheme == "https";
    if (!secure && url->scheme != "ws" && url->scheme != "http") return {};

    const std::string port = std::to_string(url->port ? url->port : secure ? 443 : 80);
    return WebSocketUrl{.secure = secure,
                        .authority = url->port ? url->host + ":" + port : url->host,
                        .host = url->host.starts_with('[') ? url->host.substr(1, url->host.size() - 2) : url->host,
                        .port = port,
                        .target = url->query.empty() ? url->path : url->path + "?" + url->query};
}

}  // namespace dezaz
