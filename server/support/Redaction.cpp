/*
 * Replaces likely secrets and contacts with a mask before text reaches the log. RedactBody parses
 * a body and passes it to RedactJson, which walks the tree, judging members by their key and
 * strings by RedactText. RedactText goes word by word and asks IsContact about each; RedactAddress
 * uses the same scan.
 */
#include "server/support/Redaction.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"
#include "engine/json/JsonNode.h"
#include "engine/net/http/Url.h"

namespace dezaz::server {
namespace {

constexpr std::string_view redactionMask = "***";
constexpr size_t maxLoggedLength = 2000;
constexpr size_t maxInspectedBodySize = 64 * 1024;
constexpr size_t shortestMobileNumber = 10;

// Matches a hint anywhere in the lower-cased key, so AccessToken is caught, and so is any longer
// word that contains one. The key token_type is exempt although it contains a hint.
bool NamesASecret(std::string_view key) {
    constexpr std::string_view hints[] = {
        "token", "access",    "refresh", "jwt",    "password", "secret", "credential",     "key",     "otp",
        "auth",  "signature", "cookie",  "mobile", "phone",    "email",  "transaction_id", "pay_link"};
    const std::string name = ToLower(key);
    return name != "token_type" &&
           std::ranges::any_of(hints, [&](std::string_view hint) { return Contains(name, hint); });
}

bool IsContact(std::string_view word) {
    if (Contains(word, "@") || Contains(word, "%40")) return true;
    if (word.size() < shortestMobileNumber) return false;
    // A leading %2B is an encoded plus sign. Dropping it lets %2B1234567890 count as ten digits,
    // whereas its percent sign would fail the character test below.
    const std::string number = ToAsciiDigits(word.starts_with("%2B") ? word.substr(3) : word);
    // The character test comes first, so isdigit sees only ASCII. Length alone is not enough:
    // 1234-56-78 has ten characters but eight digits, and stays.
    return number.size() >= shortestMobileNumber && number.find_first_not_of("+-.0123456789") == number.npos &&
           std::ranges::count_if(number, isdigit) >= std::ptrdiff_t{shortestMobileNumber};
}

}  // namespace

std::string RedactText(std::string_view text) {
    std::string redacted;
    // The limit is tested between words, so the result can run past it by a word.
    while (!text.empty() && redacted.size() < maxLoggedLength) {
        const std::string_view word = text.substr(0, text.find_first_of(" \t\r\n\"'/\\:,;=()[]{}<>"));
        redacted.append(IsContact(word) ? redactionMask : TruncateUtf16(word, maxLoggedLength));
        redacted.append(text.substr(word.size(), 1));
        // The last word has no separator after it, so one more than its size would exceed the
        // text; min prevents that.
        text.remove_prefix(std::min(word.size() + 1, text.size()));
    }
    return text.empty() ? redacted : redacted + "...";
}

std::string RedactAddress(std::string_view address) {
    return RedactText(Url::WithoutQuery(address));
}

JsonNode RedactJson(const JsonNode& json) {
    if (json.IsString()) return RedactText(json.AsString());
    if (!json.IsArray() && !json.IsObject()) return json;
    JsonNode redacted = json.IsArray() ? JsonNode::Array() : JsonNode::Object();
    for (const JsonNode& item : json.Items()) redacted.Add(RedactJson(item));
    for (const auto& [key, value] : json.Members()) {
        // A telling key masks its value whatever the type, nested objects included, without
        // walking into it.
        redacted.Set(key, NamesASecret(key) ? JsonNode(redactionMask) : RedactJson(value));
    }
    return redacted;
}

std::string RedactBody(std::string_view body) {
    // Larger bodies are not parsed at all and end up as a byte count.
    if (body.size() <= maxInspectedBodySize) {
        if (const auto json = JsonNode::Parse(body)) return RedactJson(*json).Dump();
    }
    // The transport's own failure texts are single words.
    if (body.empty() || body == "timeout" || body == "hostUnreachable") return std::string(body);
    return Format("({} bytes)", body.size());
}

}  // namespace dezaz::server
