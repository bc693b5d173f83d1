#pragma once

#include <vector>

#include "meta/rewards/receiver/api/RewardItem.h"

namespace dezaz::meta::rewards {

// A place in the header: "coin", "gem" or "avatar".
using RewardDestinationId = std::string;

struct GrantedRewardPresentationItem {
    RewardItem Reward;
    // Without one it fades away.
    std::optional<RewardDestinationId> Destination;
};

class GrantedRewardsPresentation {
public:
    // Throws for an empty list, a blank text, and an amount or a loan that is not above zero.
    explicit GrantedRewardsPresentation(std::vector<GrantedRewardPresentationItem> items);

    const std::vector<GrantedRewardPresentationItem>& Items() const { return items_; }

private:
    std::vector<GrantedRewardPresentationItem> items_;
};

// An item's place in its presentation, which tells equal rewards apart.
using RewardInstanceId = std::size_t;
using RewardPresentationEntries = std::vector<GrantedRewardPresentationItem>;

}  // namespace dezaz::meta::rewards
