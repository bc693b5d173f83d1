#pragma once

#include <string>
#include <string_view>

namespace dezaz {
class JsonNode;
}

// Logs are saved and uploaded, so whatever comes from a player or a server passes through one of these on its way in.
namespace dezaz::server {

// Masks e-mail addresses and numbers long enough to be a mobile number, and cuts a long text short.
std::string RedactText(std::string_view text);
// Also drops the query.
std::string RedactAddress(std::string_view address);
// Also masks the members whose names suggest a credential or a contact.
JsonNode RedactJson(const JsonNode& json);
// A request's or a reply's body. Of one that is not JSON only the size is told, since nothing in it can be recognised.
std::string RedactBody(std::string_view body);

}  // namespace dezaz::server
