#pragma once

#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

// One match, as the local player lived it. The times are readings of the device's clock.
struct MatchHistoryResponse {
    DateTime startTime;
    DateTime endTime;
    int cup = 0;
    int coin = 0;
    bool won = false;
    // The classic engine's number.
    int role = 0;
    int avatar = 0;
    std::string profile_name;
};

struct MatchHistoryResponseData {
    // Leaves out the matches that the local player was not in.
    explicit MatchHistoryResponseData(const JsonNode& list);

    std::vector<MatchHistoryResponse> matchHistories;
};

struct MatchHistoryRequest final : server::GeneralPurposeMainServerRequest<MatchHistoryResponseData> {
    explicit MatchHistoryRequest(int itemsCount)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/match/result/history/?limit={}", itemsCount))) {}
};

}  // namespace dezaz::meta
