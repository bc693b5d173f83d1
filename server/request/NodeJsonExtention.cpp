/*
 * Reads members of a JSON reply leniently, so that a number sent as text or a boolean sent as 1
 * still fits. The To... helpers try a conversion and give nullopt when it does not work; Converted
 * turns that into an error that names the key. A missing key skips the conversion and gives the
 * default. GetInt builds on GetLong and GetFloat on GetDouble, so a change to a conversion rule
 * reaches both.
 */
#include "server/request/NodeJsonExtention.h"

#include <cmath>
#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/loop/Time.h"

namespace dezaz::server {
inline namespace NodeJsonExtention {
namespace {

template <class T>
T Converted(std::optional<T> value, std::string_view key, std::string_view wanted) {
    Expect(value, "The member \"{}\" is not {}", key, wanted);
    return *value;
}

// Integers are taken first and directly, because a double cannot hold every whole number above
// 2^53.
std::optional<std::int64_t> ToWholeNumber(const JsonNode& value) {
    if (value.IsInteger()) return value.AsLong();
    if (value.IsBool()) return value.AsBool() ? 1 : 0;
    if (value.IsString()) return ParseLong(value.AsString());
    // In the default rounding mode 2.5 becomes 2 and 3.5 becomes 4.
    const double rounded = std::nearbyint(value.AsDouble());
    // Casting a double outside the range of int64 is undefined, hence the limit of 2^63 before the
    // cast. NaN fails the comparison too.
    if (value.IsNumber() && std::abs(rounded) < 0x1p63) return static_cast<std::int64_t>(rounded);
    return std::nullopt;
}

std::optional<double> ToNumber(const JsonNode& value) {
    if (value.IsNumber()) return value.AsDouble();
    if (value.IsBool()) return value.AsBool() ? 1 : 0;
    return ParseDouble(value.AsString());
}

// Numbers other than 0 are true, even 0.5. Of texts only the two words count, in any case and with
// blanks around them: " TRUE " is true, while the text "1" is rejected.
std::optional<bool> ToTruth(const JsonNode& value) {
    if (value.IsBool()) return value.AsBool();
    if (value.IsNumber()) return value.AsDouble() != 0;
    const std::string word = ToLower(Trim(value.AsString()));
    if (word == "true" || word == "false") return word == "true";
    return std::nullopt;
}

bool NamesAZone(std::string_view dateAndTime) {
    // The search starts behind the date, whose own hyphens would otherwise pass for the sign of an
    // offset. "2024-01-31T10:00:00+02:00" names a zone, "2024-01-31T10:00:00" does not; a text
    // shorter than a date finds nothing.
    constexpr size_t dateLength = std::string_view("2024-01-31").size();
    return dateAndTime.find_first_of("Zz+-", dateLength) != dateAndTime.npos;
}

}  // namespace

const JsonNode& Get(const JsonNode& node, std::string_view key) {
    // Static because the caller gets a reference, which must outlive the call.
    static const JsonNode missing = "-1";
    return node.Contains(key) ? node[key] : missing;
}

std::string GetString(const JsonNode& node, std::string_view key, std::string_view defaultValue) {
    const JsonNode* value = node.Find(key);
    // A key that is present with null gives the empty text, not the default.
    return value ? TextFormOf(*value) : std::string(defaultValue);
}

int GetInt(const JsonNode& node, std::string_view key, int defaultValue) {
    const std::int64_t number = GetLong(node, key, defaultValue);
    // 3000000000 passes GetLong but does not fit an int, so it fails here instead of being cut off
    // by the cast.
    Expect(std::in_range<int>(number), "The member \"{}\" is out of range", key);
    return static_cast<int>(number);
}

std::int64_t GetLong(const JsonNode& node, std::string_view key, std::int64_t defaultValue) {
    const JsonNode* value = node.Find(key);
    return value ? Converted(ToWholeNumber(*value), key, "a whole number") : defaultValue;
}

float GetFloat(const JsonNode& node, std::string_view key, float defaultValue) {
    return static_cast<float>(GetDouble(node, key, defaultValue));
}

double GetDouble(const JsonNode& node, std::string_view key, double defaultValue) {
    const JsonNode* value = node.Find(key);
    return value ? Converted(ToNumber(*value), key, "a number") : defaultValue;
}

bool GetBoolean(const JsonNode& node, std::string_view key, bool defaultValue) {
    const JsonNode* value = node.Find(key);
    return value ? Converted(ToTruth(*value), key, "a boolean") : defaultValue;
}

const std::vector<JsonNode>& GetJsonArray(const JsonNode& node, std::string_view key) {
    const JsonNode& value = node[key];
    Expect(value.IsArray() || value.IsNull(), "The member \"{}\" is not an array", key);
    return value.Items();
}

const JsonNode& GetJsonNode(const JsonNode& node, std::string_view key) {
    static const JsonNode missing = "";
    return node.Contains(key) ? node[key] : missing;
}

DateTime GetDateTime(const JsonNode& node, std::string_view key) {
    const std::string text = Trim(node[key].AsString());
    if (const std::optional<DateTime> read = DateTime::Parse(text)) {
        // With a local offset of two hours, 10:00 marked "Z" becomes 12:00, while 10:00 without a
        // zone stays 10:00.
        return NamesAZone(text) ? *read + Time::LocalOffset() : *read;
    }
    if (node.Contains(key)) Log::Warning("{} it is not date format!", key);
    return Time::UtcNow() + Time::LocalOffset();
}

std::string TextFormOf(const JsonNode& value) {
    if (value.IsBool()) return value.AsBool() ? "True" : "False";
    // Strings bypass Dump, which would put them in quotes.
    return value.IsString() || value.IsNull() ? value.AsString() : value.Dump();
}

}  // namespace NodeJsonExtention
}  // namespace dezaz::server
