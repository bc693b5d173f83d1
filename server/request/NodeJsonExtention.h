#pragma once

#include "engine/base/DateTime.h"
#include "engine/json/JsonNode.h"

// The getters through which replies are read. A missing key gives the default. A value that cannot be converted (out
// of range, null, of another kind) throws an Error, which a request turns into a call of its failure callback.
namespace dezaz::server {
inline namespace NodeJsonExtention {

// The text "-1" when the key is missing.
const JsonNode& Get(const JsonNode& node, std::string_view key);

// Numbers and booleans ("True", "False") give their text form; null gives the empty text.
std::string GetString(const JsonNode& node, std::string_view key, std::string_view defaultValue = {});

// Fractions are rounded half to even; booleans count as 1 and 0; texts are parsed.
int GetInt(const JsonNode& node, std::string_view key, int defaultValue = 0);
std::int64_t GetLong(const JsonNode& node, std::string_view key, std::int64_t defaultValue = 0);
float GetFloat(const JsonNode& node, std::string_view key, float defaultValue = 0);
double GetDouble(const JsonNode& node, std::string_view key, double defaultValue = 0);
bool GetBoolean(const JsonNode& node, std::string_view key, bool defaultValue = false);

// No items when the key is missing or null.
const std::vector<JsonNode>& GetJsonArray(const JsonNode& node, std::string_view key);
// The empty text when the key is missing, which tells it from null.
const JsonNode& GetJsonNode(const JsonNode& node, std::string_view key);
// What the device's local clock reads at that moment, as DateTimeTool takes it; a text without a zone keeps its own
// reading. Never fails: what is missing or no date gives the present.
DateTime GetDateTime(const JsonNode& node, std::string_view key);

std::string TextFormOf(const JsonNode& value);

}  // namespace NodeJsonExtention
}  // namespace dezaz::server
