/*
 * Holds one HTTP call as plain data, with a builder whose calls can be chained to fill it in.
 */
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/net/http/HttpHeaders.h"
#include "engine/reflect/Enum.h"

namespace dezaz {
// A declaration is enough for the reference that SetBodies takes; code that reads the node's
// members needs the full header.
class JsonNode;
}

namespace dezaz::server {

// The names are listed again in REFLECT_ENUM, so a new type has to be added to both lists.
enum class HTTPRequestType { GET, POST, GET_IMAGE, UPLOAD, PUT, PATCH, NONE, DELETE };
REFLECT_ENUM(HTTPRequestType, GET, POST, GET_IMAGE, UPLOAD, PUT, PATCH, NONE, DELETE)

using NamedTexts = std::vector<std::pair<std::string, std::string>>;

// What the transport is handed. It sends "body" or "files", never "bodies" or "multiFiles".
struct HTTPRequest {
    HTTPRequestType requestType = HTTPRequestType::GET;
    std::string url;
    std::string body;
    HttpHeaders headers;
    NamedTexts parameters;
    NamedTexts bodies;
    std::string files;
    NamedTexts multiFiles;
};

class HTTPRequestBuilder {
public:
    HTTPRequestBuilder& SetType(HTTPRequestType type);
    HTTPRequestBuilder& SetURL(std::string url);
    HTTPRequestBuilder& SetBody(std::string body);
    HTTPRequestBuilder& SetBodies(const JsonNode& jsonObject);
    HTTPRequestBuilder& SetFiles(std::string bytes);
    HTTPRequestBuilder& SetMultiFiles(NamedTexts sections);
    // These two replace an earlier value of the same key.
    HTTPRequestBuilder& AddHeader(std::string_view key, std::string value);
    HTTPRequestBuilder& AddParameters(const std::string& key, std::string value);

    // Refers to the builder's own request: it shows later changes and ends with the builder. Copy
    // it to keep a state.
    const HTTPRequest& Build() const { return request_; }

private:
    HTTPRequest request_;
};

}  // namespace dezaz::server
