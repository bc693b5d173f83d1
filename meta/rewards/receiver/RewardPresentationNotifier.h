#pragma once

#include <memory>

#include "meta/rewards/receiver/api/GrantedRewardsPresentation.h"

namespace dezaz::meta::rewards {

struct RewardReceiverServiceConfig;

// In the order in which they come, but for FastForwardStarted. Every run has PresentationEnded; only one that went
// well has OutroCompleted.
enum class RewardPresentationStep {
    PresentationStarted,
    IntroCompleted,
    RewardCentering,
    RewardCentered,
    RewardEmphasized,
    RewardDeparting,
    RewardArrived,
    RewardHidden,
    FastForwardStarted,
    TransferCompleted,
    PresentationEnded,
    OutroCompleted,
};

// What goes with one presentation and is not animation.
class RewardPresentationNotifier {
public:
    virtual ~RewardPresentationNotifier() = default;
    // The id counts only for the steps of a single reward.
    virtual void OnStep(RewardPresentationStep step, RewardInstanceId id) = 0;
};

// The log, the header's counters and the sounds. They keep references to both arguments.
std::vector<std::unique_ptr<RewardPresentationNotifier>> MakeRewardPresentationNotifiers(
    const RewardPresentationEntries& entries, const RewardReceiverServiceConfig& config);

}  // namespace dezaz::meta::rewards
