/*
 * Pairs two GET requests with the response types that read their replies: one for the table of
 * levels, one for the acts of a match type. Each response is built from the reply's JSON.
 */
#pragma once

#include "classic/xp/MatchActResult.h"
#include "classic/xp/XpLevelService.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::classic {

struct XpLevelResponse {
    explicit XpLevelResponse(const JsonNode& reply);

    std::vector<XpLevelData> xpLevelData;
};

struct XpLevelRequest final : server::GeneralPurposeMainServerRequest<XpLevelResponse> {
    XpLevelRequest() : GeneralPurposeMainServerRequest(Get("/api/maturity_level/")) {}
};

struct RoleActsResponse {
    explicit RoleActsResponse(const JsonNode& reply);

    std::vector<ActXpDto> ActionOutcomes;
};

struct RoleActsRequest final : server::GeneralPurposeMainServerRequest<RoleActsResponse> {
    // The match type goes into the path. The page size lets one reply carry up to 500 acts, and no
    // further page is asked for.
    explicit RoleActsRequest(int matchType)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/match/type/{}/acts/?page_size=500", matchType))) {}
};

}  // namespace dezaz::classic
