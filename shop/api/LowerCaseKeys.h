#pragma once

#include "engine/base/Strings.h"
#include "engine/json/JsonNode.h"

namespace dezaz::shop {

// For documents whose keys count in any letter case, at every depth.
inline JsonNode WithLowerCaseKeys(const JsonNode& node) {
    if (!node.IsObject() && !node.IsArray()) return node;
    JsonNode lowered = node.IsArray() ? JsonNode::Array() : JsonNode::Object();
    for (const JsonNode& item : node.Items()) lowered.Add(WithLowerCaseKeys(item));
    for (const auto& [key, value] : node.Members()) lowered.Set(ToLower(key), WithLowerCaseKeys(value));
    return lowered;
}

}  // namespace dezaz::shop
