#pragma once

#include "engine/base/Object.h"
#include "engine/json/JsonNode.h"
#include "server/request/HTTPRequest.h"

namespace dezaz::server {

// A request's base address and headers, and the making of its HTTP request from them.
class BaseRequest : public Object {
public:
    void SetURL(std::string baseUrl) { url = std::move(baseUrl); }
    const std::string& GetURL() const { return url; }

    void SetHeaders(HttpHeaders defaultHeaders) { headers = std::move(defaultHeaders); }
    // Fails when the header is already there.
    void AppendHeader(std::string_view key, std::string value);
    void SetToken(HttpHeaders tokenHeaders) { token = std::move(tokenHeaders); }
    std::string GetToken() const { return token.Get("Authorization"); }

protected:
    HTTPRequestBuilder& AddDefaultHeadersTo(HTTPRequestBuilder& builder) const;
    HTTPRequestBuilder& AddDefaultHeadersWithTokenTo(HTTPRequestBuilder& builder) const;

    // The location follows the base address, except for an image, whose location is its whole address.
    HTTPRequestBuilder CreateDefaultHttpRequest(HTTPRequestType type, const JsonNode& jsonObject,
                                                const std::string& location) const;

private:
    HttpHeaders token;
    HttpHeaders headers;
    std::string url;
};

}  // namespace dezaz::server
