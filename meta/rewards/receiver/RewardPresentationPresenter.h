#pragma once

#include "meta/rewards/receiver/RewardPresentationNotifier.h"
#include "meta/rewards/receiver/RewardPresentationSession.h"

namespace dezaz::meta::rewards {

class UnityRewardPresentationView;
struct RewardReceiverServiceConfig;

// Takes one session through its phases.
class RewardPresentationPresenter final : public Object {
public:
    RewardPresentationPresenter(std::shared_ptr<RewardPresentationSession> session,
                                std::shared_ptr<const RewardReceiverServiceConfig> config);

    // Never fails, and always leaves the session in a final phase.
    Task<> RunAsync();

    // The scene has gone from under the presentation.
    Signal<> OverlayLost;

private:
    Task<> RunPhases();
    Task<> Transfer(RewardInstanceId id);
    void Notify(RewardPresentationStep step, RewardInstanceId id = 0);

    std::shared_ptr<RewardPresentationSession> session_;
    std::shared_ptr<const RewardReceiverServiceConfig> config_;
    std::shared_ptr<UnityRewardPresentationView> view_;
    std::vector<std::unique_ptr<RewardPresentationNotifier>> notifiers_;
    std::vector<Task<>> settles_;
};

}  // namespace dezaz::meta::rewards
