#pragma once

#include "meta/leaderboards/api/LeaderboardRecords.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

struct GetLeaderboardTypesResponseData : server::IData {
    explicit GetLeaderboardTypesResponseData(const JsonNode& reply);
    std::vector<LeaderboardType> leaderboardTypes;
};

struct GetSpecificLeaderBoardDataResponseData : server::IData, LeaderboardResponse {
    explicit GetSpecificLeaderBoardDataResponseData(const JsonNode& reply);
};

struct GetSpecificLeaderBoardDataHistoryResponseData : server::IData, LeaderboardResponse {
    explicit GetSpecificLeaderBoardDataHistoryResponseData(const JsonNode& reply);
};

struct GetTotalLeaderboardResponse : server::IData, LeaderboardResponse {
    explicit GetTotalLeaderboardResponse(const JsonNode& reply);
};

struct GetLeaderboardTypesRequest final : server::GeneralPurposeMainServerRequest<GetLeaderboardTypesResponseData> {
    GetLeaderboardTypesRequest() : GeneralPurposeMainServerRequest(Get("/api/leaderboard/")) {}
};

struct GetSpecificLeaderBoardDataRequest final
    : server::GeneralPurposeMainServerRequest<GetSpecificLeaderBoardDataResponseData> {
    explicit GetSpecificLeaderBoardDataRequest(const std::string& id)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/leaderboard/{}/", id))) {}
};

struct GetSpecificLeaderBoardDataHistoryRequest final
    : server::GeneralPurposeMainServerRequest<GetSpecificLeaderBoardDataHistoryResponseData> {
    explicit GetSpecificLeaderBoardDataHistoryRequest(int id)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/leaderboard/{}/history/", id))) {}
};

// An event counts stars, which only its board knows. On the other boards the player's cups of today are shown.
struct GetLiveOpsBoardHistoryRequest final
    : server::GeneralPurposeMainServerRequest<GetSpecificLeaderBoardDataResponseData> {
    explicit GetLiveOpsBoardHistoryRequest(int id)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/leaderboard/{}/history/", id))) {}
};

struct GetTotalLeaderBoardRequest final : server::GeneralPurposeMainServerRequest<GetTotalLeaderboardResponse> {
    GetTotalLeaderBoardRequest() : GeneralPurposeMainServerRequest(Get("/api/leaderboard/total/")) {}
};

}  // namespace dezaz::meta
