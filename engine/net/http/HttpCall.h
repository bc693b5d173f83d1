#pragma once

#include <optional>
#include <string>

#include "engine/net/http/HttpHeaders.h"

namespace dezaz {

struct HttpCall {
    std::string method = "GET";
    std::string url;
    HttpHeaders headers;
    std::optional<std::string> body;
    // Real time for the whole exchange; 0 is no limit.
    double timeLimitSeconds = 0;
    // Counted after decompression.
    size_t maxReplySize = 32 * 1024 * 1024;
    // PEM text of an authority to trust instead of the system's.
    std::string trustedAuthority;
};

// Why no complete answer arrived. An answer with an error status is not a failure of this kind.
enum class HttpFailure { None, HostNotResolved, TimedOut, TooLarge, Connection };

struct HttpReply {
    bool Succeeded() const { return failure == HttpFailure::None && status < 400; }

    HttpFailure failure = HttpFailure::None;
    int status = 0;  // 0 after a failure
    std::string body;
    std::string contentType;
    // For the log: empty on success, and never holds the address.
    std::string error;
};

}  // namespace dezaz
