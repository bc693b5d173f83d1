#pragma once

#include <deque>

#include "foundation/locator/Service.h"
#include "meta/rewards/receiver/RewardPresentationSession.h"

namespace dezaz::meta::rewards {

struct RewardReceiverServiceConfig;

// Shows granted rewards over the main menu and flies them into its header, one presentation at a time. It is there
// from the first main menu on.
//
//   const auto session = receiver.Show(GrantedRewardsPresentation({{CurrencyRewardItem{"coin", 500}, "coin"}}));
//   if (co_await session->Completion() == RewardPresentationPhase::Faulted) ShowPlainSuccess();
class RewardReceiverService final : public Object, public foundation::Service {
public:
    explicit RewardReceiverService(std::shared_ptr<const RewardReceiverServiceConfig> config)
        : config_(std::move(config)) {}

    std::shared_ptr<RewardPresentationSession> Show(const GrantedRewardsPresentation& presentation);

private:
    Task<> ProcessQueue();
    void CancelAll();

    std::shared_ptr<const RewardReceiverServiceConfig> config_;
    // The first is the running one.
    std::deque<std::shared_ptr<RewardPresentationSession>> queue_;
};

}  // namespace dezaz::meta::rewards
