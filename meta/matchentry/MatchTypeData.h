#pragma once

#include <string>
#include <vector>

#include "engine/json/JsonNode.h"

namespace dezaz::meta {

struct PackageItem {
    explicit PackageItem(const JsonNode& node);

    std::string packageName;
    int amount;
    int type;
    std::string currencyName;
    int priority;
};

// What the winners, or the losers, of a match get.
struct MatchPackage {
    explicit MatchPackage(const JsonNode& node = {});

    // Both mind the letter case. Without such an item they give null and 0.
    const PackageItem* GetItemByCurrencyName(std::string_view currency) const;
    int AmountOf(std::string_view currency) const;

    int id;
    std::string name;
    int priority;
    std::vector<PackageItem> packageItem;
};

struct MatchTypeData {
    explicit MatchTypeData(const JsonNode& node = {});

    int id;
    std::string uuid;
    std::string name;
    int maxPlayer;
    int minPlayer;
    int minXp;
    int maxCoin;
    int maxCup;
    int entryCost;
    int sharedRatio;
    // The list has one price and one threshold for game masters, which all its types carry.
    int godEntryCost = 0;
    int godMinimumCup = 0;
    MatchPackage winnerPackage;
    MatchPackage loserPackage;
    JsonNode config;
};

}  // namespace dezaz::meta
