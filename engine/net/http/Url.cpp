/*
 * Takes addresses apart, brings them to one spelling and handles percent-encoding, leaving the
 * grammar to libcurl. Parse and Normalize each fill a CURLU handle and read it back through
 * helpers that free libcurl's strings. A part that the address lacks comes out as an empty string,
 * which is also how Parse notices a missing host.
 */
#include "engine/net/http/Url.h"

#include <arpa/inet.h>
#include <curl/curl.h>

#include <algorithm>
#include <cstdlib>
#include <memory>

#include "engine/base/Strings.h"

namespace dezaz {
namespace {

std::string TakeCurlText(char* text) {
    const std::unique_ptr<char, decltype(&curl_free)> owned(text, curl_free);
    return text ? text : "";
}

std::string UrlPart(CURLU* url, CURLUPart part) {
    char* text = nullptr;
    curl_url_get(url, part, &text, 0);
    return TakeCurlText(text);
}

}  // namespace

std::optional<Url> Url::Parse(std::string_view text) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parsed(curl_url(), curl_url_cleanup);
    // c_str() would end at the first zero byte, and only the text before it would be checked.
    if (text.find('\0') != text.npos) return std::nullopt;
    if (curl_url_set(parsed.get(), CURLUPART_URL, std::string(text).c_str(), CURLU_NON_SUPPORT_SCHEME) != CURLUE_OK) {
        return std::nullopt;
    }
    // The parts stay percent-encoded. A missing port gives an empty text, which atoi turns into 0.
    Url url{.scheme = UrlPart(parsed.get(), CURLUPART_SCHEME),
            .user = UrlPart(parsed.get(), CURLUPART_USER),
            .host = UrlPart(parsed.get(), CURLUPART_HOST),
            .port = std::atoi(UrlPart(parsed.get(), CURLUPART_PORT).c_str()),
            .path = UrlPart(parsed.get(), CURLUPART_PATH),
            .query = UrlPart(parsed.get(), CURLUPART_QUERY)};
    if (url.host.empty()) return std::nullopt;
    return url;
}

std::optional<std::string> Url::Normalize(std::string_view text) {
    std::string encoded;
    // Only blanks, control characters and bytes from 127 up are escaped. '%' stays as it is, so
    // text that is already encoded is not encoded twice: "a b%20c" becomes "a%20b%20c".
    for (const char byte : Trim(text)) encoded += byte > ' ' && byte < 127 ? std::string(1, byte) : Escape({&byte, 1});
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> url(curl_url(), curl_url_cleanup);
    if (curl_url_set(url.get(), CURLUPART_URL, encoded.c_str(), CURLU_NON_SUPPORT_SCHEME) != CURLUE_OK)
        return std::nullopt;
    curl_url_set(url.get(), CURLUPART_HOST, ToLower(UrlPart(url.get(), CURLUPART_HOST)).c_str(), 0);
    char* normal = nullptr;
    curl_url_get(url.get(), CURLUPART_URL, &normal, CURLU_NO_DEFAULT_PORT);
    return TakeCurlText(normal);
}

std::string Url::Escape(std::string_view value) {
    // libcurl takes length 0 as a request to call strlen, and a string_view need not end in a zero
    // byte.
    if (value.empty()) return {};
    return TakeCurlText(curl_easy_escape(nullptr, value.data(), static_cast<int>(value.size())));
}

std::string Url::Unescape(std::string_view value) {
    if (value.empty()) return {};
    return TakeCurlText(curl_easy_unescape(nullptr, value.data(), static_cast<int>(value.size()), nullptr));
}

std::map<std::string, std::string> Url::ParseQuery(std::string_view query) {
    std::map<std::string, std::string> values;
    while (!query.empty()) {
        std::string pair(query.substr(0, query.find('&')));
        query.remove_prefix(std::min(pair.size() + 1, query.size()));
        // Must come before Unescape, so that an encoded plus survives: "a=1+2&b=%2B" gives a = "1
        // 2" and b = "+". Of a repeated name the last value stays.
        std::replace(pair.begin(), pair.end(), '+', ' ');
        const size_t equals = pair.find('=');
        values[Unescape(pair.substr(0, equals))] = equals == pair.npos ? "" : Unescape(pair.substr(equals + 1));
    }
    return values;
}

std::string Url::WithoutQuery(std::string_view address) {
    return std::string(address.substr(0, address.find_first_of("?#")));
}

bool Url::IsLoopback() const {
    in_addr address{};
    if (inet_pton(AF_INET, host.c_str(), &address) == 1) return ntohl(address.s_addr) >> 24 == IN_LOOPBACKNET;
    return host == "localhost" || host == "[::1]";
}

}  // namespace dezaz
