#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace dezaz {

struct WebSocketUrl {
    // Takes ws and wss, and http and https as their other names.
    static std::optional<WebSocketUrl> Parse(std::string_view text);

    bool secure = false;
    // Host and port as written, for the Host header.
    std::string authority;
    std::string host;
    std::string port;
    // Path and query.
    std::string target;
};

}  // namespace dezaz
