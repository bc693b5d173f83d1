/*
 * Reads single values out of social replies, with a fallback for each that the service may leave
 * unset.
 */
#include "social/hub/link/ReplyReading.h"

namespace dezaz::social {

namespace {

bool IsUnset(const JsonNode& value) {
    return value.IsNull() || (value.IsString() && value.AsString().empty());
}

}  // namespace

int NumberIn(const JsonNode& node, std::string_view key) {
    // The check comes first, so GetInt sees just values that are set; null and "" give 0.
    return IsUnset(node[key]) ? 0 : server::GetInt(node, key);
}

double FractionIn(const JsonNode& node, std::string_view key) {
    return IsUnset(node[key]) ? 0 : server::GetDouble(node, key);
}

DateTime SentTimeOf(const JsonNode& message) {
    return server::GetDateTime(message, IsUnset(message["client_sent_time"]) ? "created_time" : "client_sent_time");
}

std::string RefusalMember(const std::string& reply, std::string_view key) {
    // A reply that is no JSON is read as an empty node instead of failing.
    return JsonNode::Parse(reply).ValueOr({})[key].AsString();
}

}  // namespace dezaz::social
