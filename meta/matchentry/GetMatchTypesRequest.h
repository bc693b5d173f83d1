#pragma once

#include "meta/matchentry/MatchTypeData.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

// The match types, and the prices and rewards of the known ones side by side. Where several types give the same
// figure, the last in the list holds. A body that is no list has no types.
struct GetMatchTypesResponseData : server::IData {
    explicit GetMatchTypesResponseData(const JsonNode& list);

    // Null, and 0, when there is no such type.
    const MatchTypeData* GetMatchTypeByID(int id) const;
    const MatchTypeData* GetMatchTypeByName(std::string_view name) const;
    int GetMatchTypeIdByName(std::string_view name) const;

    int matchTypeID = 0;
    int godModeMatchEntryCost = 0;
    int normalMatchEntryCost = 0;
    int normalModeServerAuthoritativeMatchEntryCost = 0;
    int godModeServerAuthoritativeMatchEntryCost = 0;
    int godEntryCost = 0;
    int godMinimumCup = 0;
    int friendlyMatchEntryCost = 0;
    int winCupAmount = usualWinCups;
    int loseCupAmount = 0;
    int winCoinAmount = 0;
    int loseCoinAmount = 0;
    int winSeasonPassAmount = 0;
    int loseSeasonPassAmount = 0;
    std::string matchMakingQuery;
    int sharedRatio = 0;
    std::vector<MatchTypeData> matchTypes;
    int normalZuraMatchTypeId = 0;
    int godModeZuraMatchTypeId = 0;

protected:
    void ReadRewards(const JsonNode& type, int entryCost);

private:
    static constexpr int usualWinCups = 25;

    void ReadFigures(const JsonNode& type);
    void ReadGodTerms(const JsonNode& type, int entryCost);
};

struct GetMatchTypesRequest final : server::GeneralPurposeMainServerRequest<GetMatchTypesResponseData> {
    GetMatchTypesRequest() : GeneralPurposeMainServerRequest(Get("/api/match/type/")) { SetHandleError(false); }
};

}  // namespace dezaz::meta
