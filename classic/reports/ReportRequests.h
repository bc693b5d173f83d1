#pragma once

#include <vector>

#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::classic {

// Both are about the match that the player is in, or has just finished, and name a player by his id on the backend.
struct ReportResponseData : server::IData {};

struct ReportRequest final : server::GeneralPurposeMainServerRequest<ReportResponseData> {
    ReportRequest(const std::string& description, int reported, const std::vector<int>& reasons);
};

struct KestruneLetterRequestAndResponse final : server::GeneralPurposeMainServerRequest<ReportResponseData> {
    KestruneLetterRequestAndResponse(int kestruneID, const std::string& letterMessage);
};

}  // namespace dezaz::classic
