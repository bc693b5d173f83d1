#pragma once

#include <cstddef>
#include <map>
#include <string>

namespace dezaz {

using WebSocketHeaders = std::map<std::string, std::string>;

// What a client asked for when it connected.
struct WebSocketHandshake {
    std::string target;  // path and query, as they were sent
    WebSocketHeaders headers;
};

enum class WebSocketPayload { Text, Binary };

struct WebSocketMessage {
    std::string data;
    WebSocketPayload kind = WebSocketPayload::Text;
};

// A connection that breaks one of these is ended.
struct WebSocketLimits {
    size_t maxMessageBytes = 4 << 20;
    // What may wait for a peer that does not read.
    size_t maxQueuedBytes = 16 << 20;
    double handshakeSeconds = 30;
    // A peer is pinged after half of this time of silence.
    double silenceSeconds = 20;
};

struct WebSocketClosure {
    enum class Cause {
        NeverOpened,
        // One side said goodbye and the other answered.
        Closed,
        Lost,
    };

    Cause cause = Cause::Lost;
    std::string reason;
};

}  // namespace dezaz
