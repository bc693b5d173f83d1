#pragma once

#include <vector>

#include "server/request/NodeJsonExtention.h"

namespace dezaz::social {

using server::GetString;

// The social service writes null or an empty text for a number that it does not have.
int NumberIn(const JsonNode& node, std::string_view key);
double FractionIn(const JsonNode& node, std::string_view key);
// The sender's clock, or the server's where that is missing.
DateTime SentTimeOf(const JsonNode& message);

// What is no array has no items.
template <auto read>
auto ReadEach(const JsonNode& array) {
    std::vector<decltype(read(array))> list;
    list.reserve(array.Items().size());
    for (const JsonNode& item : array.Items()) list.push_back(read(item));
    return list;
}

template <auto read>
auto ReadList(const JsonNode& reply) {
    Expect(reply.IsArray(), "The reply is no list");
    return ReadEach<read>(reply);
}

template <auto read>
auto ReadResults(const JsonNode& reply) {
    return ReadEach<read>(reply["results"]);
}

// A text of a refusal; empty when it has none, or when the backend was not reached.
std::string RefusalMember(const std::string& reply, std::string_view key);

}  // namespace dezaz::social
