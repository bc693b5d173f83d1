#pragma once

#include "engine/base/DateTime.h"
#include "meta/seasonpass/model/SeasonPassReward.h"
#include "meta/seasonpass/model/SeasonPassSubscriptionTier.h"

namespace dezaz::meta::season {

enum class ClaimState { Unclaimed, Asked, Claimed };

// The reward of one plan on one level.
struct Tier {
    int step = 0;
    Plan plan = Plan::Free;
    // Counted from the season's start.
    int requiredScore = 0;
    SeasonPassReward reward;
    ClaimState claim = ClaimState::Unclaimed;
};

// The scores between which one step's bar fills.
struct Level {
    int Width() const;
    int ProgressAt(int score) const;
    bool IsCompletedAt(int score) const { return score >= requiredScore; }

    int step = 0;
    int startScore = 0;
    int requiredScore = 0;
};

struct SeasonPassModel {
    bool Owns(Plan plan) const { return plan <= ownedPlan; }
    // Null when the level has no reward for that plan.
    const Tier* RetrieveTier(Plan plan, int step) const;
    Tier* RetrieveTier(Plan plan, int step);
    bool IsTierRewardClaimable(const Tier& tier) const;
    int CountClaimableRewards() const;
    // Those that have a reward, by step.
    std::vector<Level> Levels() const;

    // What goes beyond the last level is dropped.
    void Progress(int amount);

    int id = 0;
    std::string name;
    Plan ownedPlan = Plan::Free;
    // By step; within one in the backend's order.
    std::vector<Tier> tiers;
    int score = 0;
    DateTime start;
    DateTime finish;
};

}  // namespace dezaz::meta::season
