#pragma once

#include <cstdint>

#include "meta/ecosystem/EcosystemRecords.h"

namespace dezaz::meta::ecosystem {

struct CurrencySum {
    std::string currency;
    std::int64_t amount = 0;
    std::string imageUrl;
};

// What one game has paid.
struct Prize {
    std::string prefix, title;
    std::vector<CurrencySum> lines;
};

// Both keep the order of first appearance. A game that has paid no item gets no prize.
std::vector<Prize> SumPrizes(const std::vector<PendingReward>& pending);
std::vector<CurrencySum> SumWinRewards(const Game& game);

}  // namespace dezaz::meta::ecosystem
