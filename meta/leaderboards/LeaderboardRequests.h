/*
 * Pairs each GET request for leaderboards with the type that parses its reply. The request's
 * template argument picks the parser, so two requests may share a path and still read the answer
 * differently. The board replies derive from LeaderboardResponse, which lets one callback in
 * LeaderboardManager take any of them.
 */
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

// The text is put into the path as it is, so "7/history" gives /api/leaderboard/7/history/.
struct GetSpecificLeaderBoardDataRequest final
    : server::GeneralPurposeMainServerRequest<GetSpecificLeaderBoardDataResponseData> {
    explicit GetSpecificLeaderBoardDataRequest(std::string_view board)
        : GeneralPurposeMainServerRequest(Get(Format("/api/leaderboard/{}/", board))) {}
};

struct GetSpecificLeaderBoardDataHistoryRequest final
    : server::GeneralPurposeMainServerRequest<GetSpecificLeaderBoardDataHistoryResponseData> {
    explicit GetSpecificLeaderBoardDataHistoryRequest(int id)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/leaderboard/{}/history/", id))) {}
};

// Its path is also what the request above builds from "total", but this reply's parser reads no
// rewards and has its own fallbacks for rank and score.
struct GetTotalLeaderBoardRequest final : server::GeneralPurposeMainServerRequest<GetTotalLeaderboardResponse> {
    GetTotalLeaderBoardRequest() : GeneralPurposeMainServerRequest(Get("/api/leaderboard/total/")) {}
};

}  // namespace dezaz::meta
