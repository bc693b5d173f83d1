/*
 * Turns the backend's JSON for a match type into plain structs. The constructors nest: the type
 * passes its package nodes to MatchPackage, which builds one PackageItem from each entry of the
 * items. The two game master numbers are not read here and keep their 0 until someone sets them.
 */
#include "meta/matchentry/MatchTypeData.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "server/request/NodeJsonExtention.h"

namespace dezaz::meta {

using server::GetInt;
using server::GetString;

namespace {

int TruncatedNumber(const JsonNode& node, std::string_view key) {
    // Clamped first, because casting a double outside the range of int is undefined. The cast then
    // drops the fraction: 149.9 gives 149, and 3e9 gives 2000000000.
    return static_cast<int>(std::clamp(server::GetDouble(node, key), -2e9, 2e9));
}

}  // namespace

PackageItem::PackageItem(const JsonNode& node)
    : packageName(GetString(node, "name")),
      amount(GetInt(node, "amount")),
      type(GetInt(node["currency"], "type")),
      currencyName(GetString(node["currency"], "name")),
      priority(GetInt(node["currency"], "priority")) {}

MatchPackage::MatchPackage(const JsonNode& node)
    : id(GetInt(node, "id")),
      name(GetString(node, "name")),
      priority(GetInt(node, "priority")),
      packageItem(node["items"].Items().begin(), node["items"].Items().end()) {}

// The pointer leads into packageItem, so it must not outlive the package or a change to that list.
const PackageItem* MatchPackage::GetItemByCurrencyName(std::string_view currency) const {
    return FindIf(packageItem, [currency](const PackageItem& item) { return item.currencyName == currency; });
}

int MatchPackage::AmountOf(std::string_view currency) const {
    const PackageItem* item = GetItemByCurrencyName(currency);
    // Only the first item of a currency counts; two of 50 and 20 give 50, not 70.
    return item ? item->amount : 0;
}

MatchTypeData::MatchTypeData(const JsonNode& node)
    : id(GetInt(node, "id")),
      uuid(GetString(node, "uuid")),
      name(GetString(node, "name")),
      maxPlayer(GetInt(node, "max_player")),
      minPlayer(GetInt(node, "min_player")),
      minXp(GetInt(node, "min_xp")),
      maxCoin(GetInt(node, "max_coin")),
      maxCup(GetInt(node, "max_cup")),
      entryCost(TruncatedNumber(node["entry_cost"], "amount")),
      sharedRatio(TruncatedNumber(node, "shared_ratio")),
      winnerPackage(node["winner_package"]),
      loserPackage(node["loser_package"]),
      config(node["json_config"]) {}

}  // namespace dezaz::meta
