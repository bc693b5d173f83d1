#pragma once

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "engine/base/Result.h"
#include "foundation/locator/Service.h"
#include "meta/rewards/daily/DailyReward.h"

namespace dezaz::meta {

// The daily reward. Its only state is the stored copy of the server's last answer; a day is a UTC day of the
// server's clock.
class DailyRewardService final : public Object, public foundation::Service {
public:
    void SendDailyRewardDataGetterRequest(Action onSuccess, Action onFailure);
    static DailyRewards Rewards();

    // Queues the popup, at most once a day, and sets tomorrow's reminders.
    Task<> ShouldShowDailyReward();
    // Claims today's step of both tracks, and gives what the server has paid for them.
    Task<Result<std::vector<data::RewardItem>>> ClaimRewardPackages();

private:
    Task<> Load();
    Task<> LoadOnNewDay();

    std::int64_t dayOfLastLoad_ = 0;
};

}  // namespace dezaz::meta
