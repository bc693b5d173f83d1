#pragma once

#include <optional>
#include <string>

#include "engine/json/JsonNode.h"
#include "engine/net/http/HttpCall.h"

namespace dezaz::server {

class IHttpRequest {
public:
    virtual ~IHttpRequest() = default;

    virtual HttpCall CreateRequestMessage(const std::string& baseURI) const = 0;
};

// A request of the typed client, HttpRequestHandler. A record becomes a body by ToJson.
class HttpRequest final : public IHttpRequest {
public:
    HttpRequest(std::string path, std::string method, std::optional<JsonNode> body = std::nullopt)
        : Path(std::move(path)), Method(std::move(method)), Body(std::move(body)) {}

    // The path follows the base as it is; a GET carries no body.
    HttpCall CreateRequestMessage(const std::string& baseURI) const override;

    std::string Path;
    std::string Method;
    std::optional<JsonNode> Body;
    HttpHeaders Headers;
};

}  // namespace dezaz::server
