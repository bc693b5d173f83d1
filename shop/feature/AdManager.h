#pragma once

#include <optional>

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "engine/base/DateTime.h"
#include "engine/base/Signal.h"
#include "foundation/locator/Service.h"
#include "shop/legacy/ShopPackage.h"

namespace dezaz::shop {

enum class AdOutcome { WatchedSuccessfully, NotAllowed, NotAvailable, NotSeenCompletely, RewardNotClaimedProperly };

// Rewarded videos: what they earn, when the next may be watched, and the way from the tap to the reward.
class AdManager final : public Object, public foundation::Service {
public:
    void GetVideoRewardPackageInfo(Action onComplete, Action onFail);

    void PrepareAdIfItsOkay();
    void PrepareAdForLuckywheelIfItsOkay();
    bool IsAdAvailable();
    bool IsLuckywheelAdAvailable();

    // Asks the backend for the time of the next video and the field AdsCount. After a failure nothing is called.
    void UpdateAdTime(Action onComplete = {});
    DateTime GetNextAvailableAdTime() const { return nextAdTime_; }
    // Below zero when a video may be watched.
    TimeSpan GetTimeRemaining() const;

    // Asks for leave, plays a video, and claims the package.
    Task<AdOutcome> ShowAd(int packageId);
    Task<bool> ClaimVideoAdReward(int packageId);
    void ShowLuckyWheelAd(Action onAdNotAvailable, Action onAdWatchedSuccessfully, Action onAdNotSeenCompletely);

    std::optional<legacy::AdPackage> coinAdPackage, gemAdPackage;
    // The time of the next video or the count of videos left.
    Signal<> availabilityChanged;

private:
    DateTime nextAdTime_;
};

}  // namespace dezaz::shop
