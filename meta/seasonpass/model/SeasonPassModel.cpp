/*
 * Works out levels, progress and claimable rewards from the list of tiers and the score. Levels
 * and Progress rely on the tiers being sorted by step.
 */
#include "meta/seasonpass/model/SeasonPassModel.h"

#include <algorithm>
#include <utility>

#include "engine/base/Lists.h"

namespace dezaz::meta::season {

int Level::Width() const {
    // Never negative, which also keeps the bounds of the clamp in ProgressAt in order.
    return std::max(requiredScore - startScore, 0);
}

int Level::ProgressAt(int score) const {
    return std::clamp(score - startScore, 0, Width());
}

const Tier* SeasonPassModel::RetrieveTier(Plan plan, int step) const {
    return FindIf(tiers, [&](const Tier& tier) { return tier.plan == plan && tier.step == step; });
}

Tier* SeasonPassModel::RetrieveTier(Plan plan, int step) {
    return const_cast<Tier*>(std::as_const(*this).RetrieveTier(plan, step));
}

bool SeasonPassModel::IsTierRewardClaimable(const Tier& tier) const {
    // A tier whose claim has been asked for no longer counts, so it is not offered twice.
    return tier.claim == ClaimState::Unclaimed && Owns(tier.plan) && score >= tier.requiredScore;
}

int SeasonPassModel::CountClaimableRewards() const {
    return static_cast<int>(
        std::ranges::count_if(tiers, [this](const Tier& tier) { return IsTierRewardClaimable(tier); }));
}

std::vector<Level> SeasonPassModel::Levels() const {
    std::vector<Level> levels;
    for (const Tier& tier : tiers) {
        // Tiers of one step share a level, and the first sets its score. Steps 1, 1, 2 at 100,
        // 100, 250 give the levels 0 to 100 and 100 to 250.
        if (!levels.empty() && levels.back().step == tier.step) continue;
        levels.push_back({tier.step, levels.empty() ? 0 : levels.back().requiredScore, tier.requiredScore});
    }
    return levels;
}

void SeasonPassModel::Progress(int amount) {
    if (tiers.empty()) return;
    // At score 90 with the last tier at 100, an amount of 40 adds 10. A negative amount adds
    // nothing.
    const int room = std::max(tiers.back().requiredScore - score, 0);
    score += std::clamp(amount, 0, room);
}

}  // namespace dezaz::meta::season
