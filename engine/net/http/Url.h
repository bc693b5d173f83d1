#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

namespace dezaz {

// The parts of an absolute web address.
struct Url {
    // Absent unless the text is a well-formed address with a scheme and a host.
    static std::optional<Url> Parse(std::string_view text);
    // One spelling for an address: scheme and host in lower case, no default port, no dot segments, blanks and
    // other scripts percent-encoded. Absent when it is not an absolute address.
    static std::optional<std::string> Normalize(std::string_view text);

    // Percent-encodes a value for a path segment or a query.
    static std::string Escape(std::string_view value);
    static std::string Unescape(std::string_view value);
    static std::map<std::string, std::string> ParseQuery(std::string_view query);

    // The form in which addresses are logged: queries carry codes, numbers and e-mail addresses.
    static std::string WithoutQuery(std::string_view address);

    bool IsLoopback() const;

    std::string scheme;
    std::string user;
    std::string host;
    int port = 0;  // 0 when the address names none
    std::string path;
    std::string query;
};

}  // namespace dezaz
