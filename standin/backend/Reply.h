#pragma once

#include <string>
#include <string_view>

#include "engine/json/JsonNode.h"

namespace dezaz::standin {

// What the backend answers. A JsonNode converts to a reply of status 200.
struct Reply {
    Reply(const JsonNode& json = JsonNode::Object());
    Reply(int status, std::string body, std::string contentType = "application/json");

    // An empty code is left out of the body, as the client's status handlers expect.
    static Reply Refusal(int status, std::string_view code = {}, std::string_view detail = {});
    static Reply NotFound();
    // The token type is "access" or "refresh".
    static Reply ExpiredToken(std::string_view tokenType);
    static Reply Redirect(std::string location);
    // The connection is closed without an answer.
    static Reply HangUp();

    // The same reply, held back for so many seconds of real time.
    Reply After(double seconds) const;

    int status = 200;
    std::string body;
    std::string contentType;
    std::string location;  // empty unless it is a redirect
    double delaySeconds = 0;
};

}  // namespace dezaz::standin
