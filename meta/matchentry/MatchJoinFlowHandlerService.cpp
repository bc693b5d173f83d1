#include "meta/matchentry/MatchJoinFlowHandlerService.h"

#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta {
namespace {

using data::Field;

int CostOf(const JsonNode& matchType, std::string_view cost = "entry_cost") {
    return server::GetInt(matchType[cost], "amount");
}

int RewardOf(const JsonNode& package, std::string_view currency) {
    const JsonNode* item = FindIf(package["items"].Items(), [currency](const JsonNode& candidate) {
        return candidate["currency"]["name"].AsString() == currency;
    });
    return item ? server::GetInt(*item, "amount") : 0;
}

// The last of the types that has one of the names; the server-run ones are known in any letter case.
JsonNode LastMatchTypeOf(const JsonNode& matchTypes, const std::vector<std::string_view>& names) {
    JsonNode last;
    for (const JsonNode& matchType : matchTypes.Items()) {
        const std::string& name = matchType["name"].AsString();
        const std::string lowerCase = ToLower(name);
        if (Contains(names, lowerCase.starts_with("server_") ? lowerCase : name)) last = matchType;
    }
    return last;
}

void StoreMatchPrices(const JsonNode& matchTypes) {
    const JsonNode friendly = LastMatchTypeOf(matchTypes, {"Friendly"});
    Field<data::FriendlyMatchEntryCost>().SetValue(CostOf(friendly));
    Field<data::FriendlyMatchSharedRatio>().SetValue(server::GetInt(friendly, "shared_ratio"));
    Field<data::NormalMatchEntryCost>().SetValue(CostOf(LastMatchTypeOf(matchTypes, {"simple"})));
    Field<data::NormalModeServerAuthoritativeMatchEntryCost>().SetValue(
        CostOf(LastMatchTypeOf(matchTypes, {"server_authoritative"})));
    Field<data::GodModeServerAuthoritativeMatchEntryCost>().SetValue(
        CostOf(LastMatchTypeOf(matchTypes, {"server_authoritative_god"})));

    const JsonNode withGod = LastMatchTypeOf(matchTypes, {"simple_god", "server_authoritative_god"});
    Field<data::GodModeMatchEntryCost>().SetValue(CostOf(withGod));
    Field<data::GodEntryCost>().SetValue(CostOf(withGod, "god_entry_cost"));
    Field<data::GodMinimumCup>().SetValue(server::GetInt(withGod, "god_minimum_cup"));

    const JsonNode ranked = LastMatchTypeOf(matchTypes, {"simple", "simple_god", "server_authoritative_god"});
    Field<data::ThisMatchLoseCupAmount>().SetValue(server::GetInt(ranked, "lose_cup"));
    Field<data::ThisMatchStringQuery>().SetValue(
        server::GetString(ranked, "matchmaking_query", "+properties.default:default"));
}

void StoreDesiredMatchType(const JsonNode& matchType) {
    Field<data::MatchType>().SetValue(server::GetInt(matchType, "id"));
    Field<data::ZuraMatchTypeId>().SetValue(server::GetInt(matchType, "id"));
    const JsonNode &winners = matchType["winner_package"], &losers = matchType["loser_package"];
    Field<data::ThisMatchWinCoinAmount>().SetValue(std::int64_t{CostOf(matchType)} + RewardOf(winners, "Coin"));
    Field<data::ThisMatchLoseCoinAmount>().SetValue(RewardOf(losers, "Coin"));
    Field<data::ThisMatchWinSeasonPassAmount>().SetValue(RewardOf(winners, "SeasonPass"));
    Field<data::ThisMatchLoseSeasonPassAmount>().SetValue(RewardOf(losers, "SeasonPass"));
    Field<data::ThisMatchWinCupAmount>().SetValue(server::GetInt(matchType, "max_cup"));
    Field<data::ThisMatchWinStarAmount>().SetValue(RewardOf(winners, "star"));
    Field<data::ThisMatchLoseStarAmount>().SetValue(RewardOf(losers, "star"));
}

}  // namespace

PLAIN_INSTALLER(MatchJoinFlowHandlerService_ServiceInstaller, MatchJoinFlowHandlerService)

Task<> MatchJoinFlowHandlerService::LoadMatchTypes() {
    matchTypeData = co_await data::FetchList("/api/match/type/");
    StoreMatchPrices(matchTypeData);
    StoreDesiredMatchType(GetMatchTypesByName(Field<data::DesiredMatchTypeName>().value));
}

const JsonNode& MatchJoinFlowHandlerService::GetMatchTypesByName(std::string_view label) const {
    static const JsonNode none;
    const JsonNode* found = FindIf(
        matchTypeData.Items(), [label](const JsonNode& matchType) { return matchType["name"].AsString() == label; });
    return found ? *found : none;
}

}  // namespace dezaz::meta
