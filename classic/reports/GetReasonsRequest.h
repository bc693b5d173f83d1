/*
 * Fetches the report reasons with a GET request. The reply is decoded once, into a list that the
 * response data owns and hands out by reference.
 */
#pragma once

#include "classic/reports/ReportReasonDataModel.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::classic {

struct GetReasonsResponseData : server::IData {
    explicit GetReasonsResponseData(const JsonNode& reply);
    const std::vector<ReportReasonDataModel>& GetReasonsList() const { return reasonsList; }

    std::vector<ReportReasonDataModel> reasonsList;
};

struct GetReasonsRequest final : server::GeneralPurposeMainServerRequest<GetReasonsResponseData> {
    GetReasonsRequest() : GeneralPurposeMainServerRequest(Get("/api/reason/")) {}
};

}  // namespace dezaz::classic
