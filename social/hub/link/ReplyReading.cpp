#include "social/hub/link/ReplyReading.h"

namespace dezaz::social {

namespace {

bool IsUnset(const JsonNode& value) {
    return value.IsNull() || (value.IsString() && value.AsString().empty());
}

}  // namespace

int NumberIn(const JsonNode& node, std::string_view key) {
    return IsUnset(node[key]) ? 0 : server::GetInt(node, key);
}

double FractionIn(const JsonNode& node, std::string_view key) {
    return IsUnset(node[key]) ? 0 : server::GetDouble(node, key);
}

std::string RefusalMember(const std::string& reply, std::string_view key) {
    return JsonNode::Parse(reply).ValueOr({})[key].AsString();
}

}  // namespace dezaz::social
