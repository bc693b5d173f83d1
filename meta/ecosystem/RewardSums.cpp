/*
 * Adds up reward items by currency, either per paying game for pending rewards or for a single
 * game's win rewards. Both go through AddToSums, so coin 50, gem 2, coin 30 become coin 80 and gem
 * 2.
 */
#include "meta/ecosystem/RewardSums.h"

#include "engine/base/Lists.h"

namespace dezaz::meta::ecosystem {

namespace {

void AddToSums(std::vector<CurrencySum>& sums, const std::string& currency, const PackageItem& item) {
    // The match is exact: "coin" and "Coin" stay separate sums.
    CurrencySum* sum = FindIf(sums, [&](const CurrencySum& each) { return each.currency == currency; });
    if (!sum) return sums.push_back({currency, item.Amount, item.CurrencyImageUrl});
    sum->amount += item.Amount;
    // The first address that is not empty stays.
    if (sum->imageUrl.empty()) sum->imageUrl = item.CurrencyImageUrl;
}

}  // namespace

std::vector<Prize> SumPrizes(const std::vector<PendingReward>& pending) {
    std::vector<Prize> prizes;
    for (const PendingReward& reward : pending) {
        Prize* prize = FindIf(prizes, [&](const Prize& each) { return each.prefix == reward.SourceGamePrefix; });
        // Looked up again for every reward, because growing the vector may move the prizes and
        // leave older pointers dangling.
        if (!prize) prize = &prizes.emplace_back(Prize{reward.SourceGamePrefix, {}, {}});
        if (prize->title.empty()) prize->title = reward.SourceGameName;
        for (const PackageItem& item : reward.Package.Items) AddToSums(prize->lines, item.Name, item);
    }
    std::erase_if(prizes, [](const Prize& prize) { return prize.lines.empty(); });
    for (Prize& prize : prizes) {
        // A game that no reward names is shown by its prefix.
        if (prize.title.empty()) prize.title = prize.prefix;
    }
    return prizes;
}

std::vector<CurrencySum> SumWinRewards(const Game& game) {
    std::vector<CurrencySum> sums;
    for (const RewardInfo& reward : game.Rewards) {
        if (reward.Trigger != RewardTrigger::GameWin) continue;
        for (const PackageItem& item : reward.Package.Items) {
            // Items without a currency are left out here, while SumPrizes groups by Name instead.
            if (!item.Currency.empty()) AddToSums(sums, item.Currency, item);
        }
    }
    return sums;
}

}  // namespace dezaz::meta::ecosystem
