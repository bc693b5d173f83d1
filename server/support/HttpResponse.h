/*
 * Holds a server's reply and parses its body once, during construction. Only a status from 200 to
 * 299 leads to parsing; a body that does not fit T is reported through LogUnreadable and leaves
 * ParsedBody empty, so a success status alone does not promise a value.
 */
#pragma once

#include <optional>
#include <string>

#include "engine/reflect/Json.h"

namespace dezaz::server {

struct UntypedHttpResponse {
    bool IsShowingSuccess() const { return StatusCode >= 200 && StatusCode <= 299; }
    bool IsShowingFailure() const { return !IsShowingSuccess(); }

    int StatusCode = 0;
    std::string RawBody;

protected:
    void LogUnreadable(const std::type_info& responseType, const std::type_info& bodyType,
                       std::string_view problem) const;
};

template <class T>
struct HttpResponse : UntypedHttpResponse {
    HttpResponse(int statusCode, std::string rawBody) : UntypedHttpResponse{statusCode, std::move(rawBody)} {
        if (IsShowingFailure()) return;
        // Reads the member, because the rawBody parameter has already been moved from.
        if (Result<T> parsed = FromJsonText<T>(RawBody)) {
            ParsedBody = std::move(*parsed);
        } else {
            LogUnreadable(typeid(HttpResponse), typeid(T), parsed.Message());
        }
    }

    // Absent after a failure, and after a success whose body is no T.
    std::optional<T> ParsedBody;
};

}  // namespace dezaz::server
