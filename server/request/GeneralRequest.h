#pragma once

#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::server {

struct GeneralResponse : IData {
    explicit GeneralResponse(const JsonNode& node) : response(node) {}

    JsonNode response;  // null for an empty body
};

// A request whose method, path and body are given through DumpRequestContentDirectly.
struct GeneralRequest final : GeneralPurposeMainServerRequest<GeneralResponse> {
    GeneralRequest() = default;
};

}  // namespace dezaz::server
