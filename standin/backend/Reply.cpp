#include "standin/backend/Reply.h"

#include "engine/net/httpserver/HttpServer.h"

namespace dezaz::standin {

Reply::Reply(const JsonNode& json) : Reply(200, json.Dump()) {}

Reply::Reply(int status, std::string body, std::string contentType)
    : status(status), body(std::move(body)), contentType(std::move(contentType)) {}

Reply Reply::Refusal(int status, std::string_view code, std::string_view detail) {
    JsonNode body{{"detail", detail}};
    if (!code.empty()) body.Set("code", code);
    return {status, body.Dump()};
}

Reply Reply::NotFound() {
    return Refusal(404, "not_found", "Not found.");
}

Reply Reply::ExpiredToken(std::string_view tokenType) {
    const JsonNode body{{"detail", "Token is invalid or expired"},
                        {"code", "token_not_valid"},
                        {"messages", JsonNode::Array({JsonNode{{"token_type", tokenType}}})}};
    return {401, body.Dump()};
}

Reply Reply::Redirect(std::string location) {
    Reply redirect(302, "", "text/plain");
    redirect.location = std::move(location);
    return redirect;
}

Reply Reply::HangUp() {
    return {HttpServer::Response::hangUp, ""};
}

Reply Reply::After(double seconds) const {
    Reply delayed = *this;
    delayed.delaySeconds = seconds;
    return delayed;
}

}  // namespace dezaz::standin
