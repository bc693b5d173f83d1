#pragma once

#include <optional>
#include <vector>

#include "data/items/RewardItem.h"

namespace dezaz {
class JsonNode;
}  // namespace dezaz

namespace dezaz::meta {

enum class DailyRewardType { Streak = 1, Milestone };

struct DailyRewardPackage {
    std::string name;
    int claimableDayNumber = 0;
    std::vector<data::RewardItem> rewardItems;
    bool isClaimed = false;
};

// One of the two tracks. A milestone track has packages on some of its steps only.
struct DailyReward {
    const DailyRewardPackage* GetRewardPackage(int level) const;
    // Null when today's step has none.
    const DailyRewardPackage* ClaimablePackage() const { return GetRewardPackage(currentLevel); }
    bool DoesNextLevelHaveReward() const { return GetRewardPackage(currentLevel + 1) != nullptr; }
    // From 0 to 1. Each package has an equal share, however far apart the days are.
    float CalculateMileStoneFillValue() const;
    // From 0 to 4: where the amount lies among the track's coins and gems.
    int AmountTierOf(int amount) const;

    int rewardsSetId = 0;
    // The step that may be claimed now.
    int currentLevel = 1;
    int finalLevel = 0;
    std::vector<DailyRewardPackage> packages;
};

struct DailyRewards {
    // Tracks and items of unknown kinds are skipped, so anything but the server's list gives no tracks.
    explicit DailyRewards(const JsonNode& reply);
    bool IsDailyRewardEnabled() const;

    std::optional<DailyReward> streak, milestone;
    // Unix seconds.
    std::optional<std::int64_t> lastClaimTime;
};

}  // namespace dezaz::meta
