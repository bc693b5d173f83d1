/*
 * Assembles an HTTP request from the base address, default headers and token headers that were set
 * beforehand. CreateDefaultHttpRequest lays down type, address and body, and the two header
 * methods add to a given builder and return it for chaining.
 */
#include "server/request/BaseRequest.h"

namespace dezaz::server {

void BaseRequest::AppendHeader(std::string_view key, std::string value) {
    // Refuses a duplicate instead of silently replacing the value set earlier.
    Expect(!headers.Contains(key), "The request already has the header \"{}\"", key);
    headers.Set(key, std::move(value));
}

HTTPRequestBuilder& BaseRequest::AddDefaultHeadersTo(HTTPRequestBuilder& builder) const {
    for (const auto& [key, value] : headers) builder.AddHeader(key, value);
    return builder;
}

HTTPRequestBuilder& BaseRequest::AddDefaultHeadersWithTokenTo(HTTPRequestBuilder& builder) const {
    AddDefaultHeadersTo(builder);
    // Without a token this adds nothing, and the request has the default headers alone.
    for (const auto& [key, value] : token) builder.AddHeader(key, value);
    return builder;
}

HTTPRequestBuilder BaseRequest::CreateDefaultHttpRequest(HTTPRequestType type, const JsonNode& jsonObject,
                                                         const std::string& location) const {
    HTTPRequestBuilder builder;
    builder.SetType(type);
    if (type == HTTPRequestType::GET_IMAGE) {
        builder.SetURL(location).AddHeader("Content-Type", "application/json");
    } else {
        builder.SetURL(url + location).SetBody(jsonObject.Dump()).SetBodies(jsonObject);
    }
    return builder;
}

}  // namespace dezaz::server
