/*
 * Reads the backend's list of match types in two passes. The first collects prices, rewards and
 * ids of the known types into flat members; the second builds a MatchTypeData for each entry and
 * gives it the god entry cost and minimum cup. Those two figures may stand anywhere in the list,
 * which is why the passes cannot be merged. The lookups point into matchTypes, so their results
 * last only as long as the response and its unchanged vector.
 */
#include "meta/matchentry/GetMatchTypesRequest.h"

#include <algorithm>
#include <limits>

#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "meta/matchentry/MatchTypeNames.h"

namespace dezaz::meta {

using server::GetInt;
using server::GetString;

namespace {

// Leaves the amount alone when the package has none of that currency.
void ReadPackageAmount(const JsonNode& package, std::string_view currency, int& amount) {
    for (const JsonNode& item : package["items"].Items()) {
        // An item of the currency without an amount gives -1, and of several such items the last
        // one counts.
        if (EqualsIgnoringCase(GetString(item["currency"], "name"), currency)) amount = GetInt(item, "amount", -1);
    }
}

}  // namespace

GetMatchTypesResponseData::GetMatchTypesResponseData(const JsonNode& list) {
    for (const JsonNode& type : list.Items()) ReadFigures(type);
    for (const JsonNode& type : list.Items()) {
        MatchTypeData& read = matchTypes.emplace_back(type);
        read.godEntryCost = godEntryCost;
        read.godMinimumCup = godMinimumCup;
    }
}

void GetMatchTypesResponseData::ReadFigures(const JsonNode& type) {
    namespace names = match_type_names;
    const std::string name = GetString(type, "name");
    const int entryCost = GetInt(type["entry_cost"], "amount");
    // The two server-run names are compared without regard to case, the other three exactly. A
    // type with any other name adds no figures here but still gets its entry in matchTypes.
    if (EqualsIgnoringCase(name, names::serverRunWithGod)) {
        godModeServerAuthoritativeMatchEntryCost = entryCost;
        godModeZuraMatchTypeId = GetInt(type, "id");
        ReadGodTerms(type, entryCost);
    } else if (EqualsIgnoringCase(name, names::serverRun)) {
        normalModeServerAuthoritativeMatchEntryCost = entryCost;
        normalZuraMatchTypeId = GetInt(type, "id");
    } else if (name == names::classic) {
        normalMatchEntryCost = entryCost;
        ReadRewards(type, entryCost);
    } else if (name == names::classicWithGod) {
        ReadGodTerms(type, entryCost);
    } else if (name == names::friendly) {
        friendlyMatchEntryCost = entryCost;
        sharedRatio = GetInt(type, "shared_ratio");
    }
}

void GetMatchTypesResponseData::ReadGodTerms(const JsonNode& type, int entryCost) {
    godModeMatchEntryCost = entryCost;
    godEntryCost = GetInt(type["god_entry_cost"], "amount");
    godMinimumCup = GetInt(type, "god_minimum_cup");
    ReadRewards(type, entryCost);
}

void GetMatchTypesResponseData::ReadRewards(const JsonNode& type, int entryCost) {
    matchTypeID = GetInt(type, "id");
    winCupAmount = GetInt(type, "max_cup", usualWinCups);
    loseCupAmount = GetInt(type, "lose_cup");
    matchMakingQuery = GetString(type, "matchmaking_query", "+properties.default:default");
    ReadPackageAmount(type["winner_package"], "coin", winCoinAmount);
    ReadPackageAmount(type["winner_package"], "seasonpass", winSeasonPassAmount);
    ReadPackageAmount(type["loser_package"], "coin", loseCoinAmount);
    ReadPackageAmount(type["loser_package"], "seasonpass", loseSeasonPassAmount);
    // A winner gets his fee back.
    using Limits = std::numeric_limits<int>;
    // A package of 100 coins and a fee of 70 give 170. The sum is made in 64 bits and then
    // clamped, so that large figures from the backend cannot overflow an int.
    winCoinAmount = std::clamp<std::int64_t>(std::int64_t{winCoinAmount} + entryCost, Limits::min(), Limits::max());
}

const MatchTypeData* GetMatchTypesResponseData::GetMatchTypeByID(int id) const {
    return FindIf(matchTypes, [id](const MatchTypeData& type) { return type.id == id; });
}

const MatchTypeData* GetMatchTypesResponseData::GetMatchTypeByName(std::string_view name) const {
    // Compares exactly, unlike the server-run names in ReadFigures, so a difference in case finds
    // nothing.
    return FindIf(matchTypes, [name](const MatchTypeData& type) { return type.name == name; });
}

int GetMatchTypesResponseData::GetMatchTypeIdByName(std::string_view name) const {
    const MatchTypeData* type = GetMatchTypeByName(name);
    return type ? type->id : 0;
}

}  // namespace dezaz::meta
