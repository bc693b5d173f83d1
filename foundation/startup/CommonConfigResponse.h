#pragma once

#include "foundation/startup/CommonConfigDto.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::foundation {

struct GetCommonConfigsResponseData : server::IData {
    // Fails unless the reply is a list that begins with an object.
    explicit GetCommonConfigsResponseData(const JsonNode& response);

    CommonConfigDto commonConfig;
};

struct GetCommonConfigsRequest final : server::GeneralPurposeMainServerRequest<GetCommonConfigsResponseData> {
    GetCommonConfigsRequest() : GeneralPurposeMainServerRequest(Get("/api/common/configuration/").WithoutToken()) {}
};

}  // namespace dezaz::foundation
