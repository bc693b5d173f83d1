#pragma once

#include <span>
#include <string_view>

#include "engine/json/JsonNode.h"

namespace dezaz::standin {

class World;

// What one kind of match costs and pays, in coins and cups.
struct MatchTerms {
    // What a seat costs now, less the running discount.
    int EntryFee(bool asGameMaster) const;
    JsonNode ToWire(World& world) const;

    int id;
    std::string_view name;
    int entryCost;
    bool hasGameMaster = false;
    int discountPercent = 0;
    int sharedRatio = 1;
    int gameMasterCost = 150;
    int gameMasterMinimumCups = 0;
    // A winner gets the entry cost besides.
    int winnerCoins = entryCost;
    int loserCoins = entryCost / 5;
    int winnerCups = 25;
    int loserCups = 15;
    // Only in an event's matches.
    int winnerStars = 0;
    // Only while a season runs.
    int winnerSeasonPoints = 40;
    int loserSeasonPoints = 15;
};

inline constexpr int friendlyMatchTypeId = 4;

std::span<const MatchTerms> AllMatchTypes();
// Null when there is none.
const MatchTerms* FindMatchType(int id);
const MatchTerms* FindMatchType(std::string_view name);

}  // namespace dezaz::standin
