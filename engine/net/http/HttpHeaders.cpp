/*
 * Looks up and changes header fields in a plain list, where a linear search serves every access.
 */
#include "engine/net/http/HttpHeaders.h"

#include <strings.h>

#include <algorithm>

namespace dezaz {
namespace {

// The lengths are compared first, or "Host" would match the start of "Hostname".
auto FindHeaderField(auto& fields, std::string_view name) {
    return std::find_if(fields.begin(), fields.end(), [name](const HttpHeaders::Field& field) {
        return field.first.size() == name.size() && strncasecmp(field.first.data(), name.data(), name.size()) == 0;
    });
}

}  // namespace

void HttpHeaders::Set(std::string_view name, std::string value) {
    if (const auto field = FindHeaderField(fields_, name); field != fields_.end()) {
        // The field keeps its place and the spelling of its name.
        field->second = std::move(value);
    } else {
        fields_.emplace_back(name, std::move(value));
    }
}

// On a clash the value from others wins.
void HttpHeaders::SetAll(const HttpHeaders& others) {
    for (const auto& [name, value] : others) Set(name, value);
}

bool HttpHeaders::Contains(std::string_view name) const {
    return FindHeaderField(fields_, name) != fields_.end();
}

// An absent field and one with an empty value look the same here; Contains tells them apart.
std::string HttpHeaders::Get(std::string_view name) const {
    const auto field = FindHeaderField(fields_, name);
    return field == fields_.end() ? std::string() : field->second;
}

}  // namespace dezaz
