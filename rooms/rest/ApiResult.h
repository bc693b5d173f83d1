#pragma once

#include "engine/base/Strings.h"

namespace dezaz::rooms {

// Look at the status before the flag where it matters: 208, "already paid", is a success.
template <class T>
struct ApiResult {
    static ApiResult Ok(std::optional<T> data, int status) { return {true, status, std::move(data)}; }
    static ApiResult Fail(int status, std::string error) { return {false, status, std::nullopt, std::move(error)}; }
    static ApiResult Unreadable(const std::string& why) { return Fail(500, "Deserialization error: " + why); }

    bool Success = false;
    // 0 when no answer came.
    int StatusCode = 0;
    // Absent after a failure, and when the answer had no body.
    std::optional<T> Data;
    std::string Error;
};

// The server's words, else the fallback, else the status.
template <class T>
std::string FailureText(const ApiResult<T>& result, std::string_view fallback = {}) {
    if (!IsBlank(result.Error)) return result.Error;
    return fallback.empty() ? Format("HTTP {}", result.StatusCode) : std::string(fallback);
}

}  // namespace dezaz::rooms
