#pragma once

#include <map>
#include <string>

#include "engine/json/JsonNode.h"
#include "engine/net/http/HttpHeaders.h"

namespace dezaz::standin {

// A request as the backend received it.
struct Request {
    // Empty when absent.
    std::string Query(const std::string& name) const;
    int NumberQuery(const std::string& name, int fallback = 0) const;
    // The path segment that stands for "{name}" in the route.
    std::string Parameter(const std::string& name) const;
    // 0 when the segment is not a number.
    int NumberParameter(const std::string& name) const;

    std::string method;
    std::string path;
    std::map<std::string, std::string> query;
    std::string queryText;  // as it came
    HttpHeaders headers;
    std::string text;
    JsonNode body;  // null when the text is not JSON
    std::map<std::string, std::string> parameters;
    int playerId = 0;  // whose token came with it; 0 for nobody's
};

}  // namespace dezaz::standin
