#pragma once

// What the home page needs of the rewards that it leads to.

#include <string>

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

class LuckyWheelManager : public foundation::Service {
public:
    // Behind the loading overlay.
    virtual void GetRewardsFromServer(Action onComplete, Action onFail) = 0;
};

class ReferralManager : public foundation::Service {
public:
    virtual void InvitedPlayerUsingReferralDeepLink(Callback<const std::string& /*rewardName*/, int> onComplete,
                                                    Action onFail, const std::string& inviterId,
                                                    bool mustShowLoading) = 0;
    virtual void ShowRewardResult(const std::string& rewardName, int rewardAmount) = 0;
};

}  // namespace dezaz::meta
