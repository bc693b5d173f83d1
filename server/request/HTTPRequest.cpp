/*
 * Fills in a request step by step: each setter writes one part of the builder's request_ and
 * returns the builder, so that calls can be chained.
 */
#include "server/request/HTTPRequest.h"

#include "engine/base/Lists.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::server {

HTTPRequestBuilder& HTTPRequestBuilder::SetType(HTTPRequestType type) {
    request_.requestType = type;
    return *this;
}

HTTPRequestBuilder& HTTPRequestBuilder::SetURL(std::string url) {
    request_.url = std::move(url);
    return *this;
}

HTTPRequestBuilder& HTTPRequestBuilder::SetBody(std::string body) {
    request_.body = std::move(body);
    return *this;
}

// Appends and does not look for an earlier entry, so a key given in two calls is held twice.
// Values are stored as text: {"sound": true} adds the pair "sound", "True".
HTTPRequestBuilder& HTTPRequestBuilder::SetBodies(const JsonNode& jsonObject) {
    for (const auto& [key, value] : jsonObject.Members()) request_.bodies.emplace_back(key, TextFormOf(value));
    return *this;
}

HTTPRequestBuilder& HTTPRequestBuilder::SetFiles(std::string bytes) {
    request_.files = std::move(bytes);
    return *this;
}

HTTPRequestBuilder& HTTPRequestBuilder::SetMultiFiles(NamedTexts sections) {
    request_.multiFiles = std::move(sections);
    return *this;
}

HTTPRequestBuilder& HTTPRequestBuilder::AddHeader(std::string_view key, std::string value) {
    request_.headers.Set(key, std::move(value));
    return *this;
}

// One entry per key, kept at the place where it was first added: page=1, size=20, page=2 ends as
// page=2, size=20.
HTTPRequestBuilder& HTTPRequestBuilder::AddParameters(const std::string& key, std::string value) {
    if (auto* known = FindIf(request_.parameters, [&](const auto& parameter) { return parameter.first == key; })) {
        known->second = std::move(value);
    } else {
        request_.parameters.emplace_back(key, std::move(value));
    }
    return *this;
}

}  // namespace dezaz::server
