/*
 * Joins the ad handler, which loads and plays videos, with the backend, which decides when one may
 * be watched and pays for it. A shop video passes through ShowAd: ask for leave, play, prepare the
 * next video, claim the reward. The time of the next video is kept from the backend's replies and
 * measured against the server-corrected clock. The lucky wheel's video uses callbacks and involves
 * no request here.
 */
#include "shop/feature/AdManager.h"

#include "data/services/loading/SendUnderOverlay.h"
#include "data/services/wallet/Wallet.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "engine/base/Bind.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/platform/ads/AdvertisementHandler.h"
#include "server/support/Utility.h"
#include "shop/legacy/VideoRequests.h"

namespace dezaz::shop {
namespace {

using foundation::AdType;
using foundation::micro_events::ResourceCurrencyType;

foundation::AdvertisementHandler& Advertisements() {
    return foundation::ServiceLocator::Find<foundation::AdvertisementHandler>();
}

class AdManager_ServiceInstaller final : public foundation::AbstractSingleServiceInstaller {
public:
    // Prepares both kinds of video at installation, so that one can be ready before the player
    // first asks. The ad handler must be found by then.
    void Install() override {
        AdManager& manager = RegisterService(std::make_shared<AdManager>());
        manager.PrepareAdIfItsOkay();
        manager.PrepareAdForLuckywheelIfItsOkay();
    }
};

// Turns the handler's three callbacks into one awaitable outcome.
Task<AdOutcome> PlayShopVideo() {
    return Answer<AdOutcome>([](Promise<AdOutcome> ended) {
        // Makes an action that resolves the promise with the given outcome. The promise is
        // captured by value, because the callbacks run after this function has returned.
        const auto endsAs = [ended](AdOutcome outcome) { return [=] { ended.Resolve(outcome); }; };
        Advertisements().ShowAdIfAvailable(AdType::Shop, endsAs(AdOutcome::WatchedSuccessfully),
                                           endsAs(AdOutcome::NotSeenCompletely), endsAs(AdOutcome::NotAvailable));
    });
}

void ReportVideoIncome(ResourceCurrencyType currency, int newBalance) {
    using namespace foundation::micro_events;
    // The reply carries the new balance, not the gain: with 500 in the wallet and a reply of 650,
    // the income is 150. The wallet must therefore still hold the old amount.
    const int income = newBalance - data::Wallet().AmountOf(EnumName(currency));
    if (income <= 0) return;
    foundation::Events().Propagate(
        ResourceChangedEvent(ResourceFlow::Source, currency, static_cast<float>(income), "Shop", "Advertisement"),
        nullptr);
}

}  // namespace

REGISTER_INSTALLER(AdManager_ServiceInstaller)

void AdManager::GetVideoRewardPackageInfo(Action onComplete, Action onFail) {
    // Both packages are stored before onComplete runs, so the caller can read them there.
    const auto keep = [this, onComplete](const legacy::GetVideoRewardPackageDetailResponse& reply) {
        coinAdPackage = reply.GetCoinItemPackage();
        gemAdPackage = reply.GetGemItemPackage();
        Call(onComplete);
    };
    std::make_shared<legacy::GetVideoRewardPackageDetailRequest>()->SendRequest(Bind(this, keep),
                                                                                server::IgnoringReply(onFail));
}

void AdManager::PrepareAdIfItsOkay() {
    Advertisements().PrepareAd(AdType::Shop);
}

void AdManager::PrepareAdForLuckywheelIfItsOkay() {
    Advertisements().PrepareAd(AdType::LuckyWheel);
}

// Asks the ad handler alone. The backend may still refuse, and ShowAd then ends with NotAllowed.
bool AdManager::IsAdAvailable() {
    return Advertisements().IsAdAvailable(AdType::Shop);
}

bool AdManager::IsLuckywheelAdAvailable() {
    return Advertisements().IsAdAvailable(AdType::LuckyWheel);
}

// The failure handler is empty: the old time stays and availabilityChanged isn't emitted.
void AdManager::UpdateAdTime(Action onComplete) {
    const auto keep = [this, onComplete](const legacy::SeeIfYouCanWatchAdResponse& reply) {
        nextAdTime_ = reply.GetNextAvailableAdTime();
        availabilityChanged.Emit();
        Call(onComplete);
    };
    std::make_shared<legacy::SeeIfYouCanWatchAdRequest>()->SendRequest(Bind(this, keep), {});
}

// Uses the server's time, so a wrongly set device clock doesn't shorten the wait. If the next
// video is due at 12:05 and it is 12:03, two minutes remain.
TimeSpan AdManager::GetTimeRemaining() const {
    return nextAdTime_ - server::Utility::GetDateTimeUtc();
}

Task<AdOutcome> AdManager::ShowAd(int packageId) {
    // An empty result means that the request failed, which counts as NotAvailable; a refusal by
    // the backend is NotAllowed.
    const auto leave = co_await data::SendUnderOverlay(std::make_shared<legacy::SeeIfYouCanWatchAdRequest>(),
                                                       data::LoadingOverlayMessages::LoadingAdvertisementInProgress);
    if (!leave) co_return AdOutcome::NotAvailable;
    // Kept before the answer is examined, so a refusal updates the time too.
    nextAdTime_ = leave->GetNextAvailableAdTime();
    if (!leave->IsAdAvailable()) co_return AdOutcome::NotAllowed;

    const AdOutcome played = co_await PlayShopVideo();
    // Whatever became of this one, it is used up.
    PrepareAdIfItsOkay();
    // Only a video watched to its end leads to a claim; the other outcomes go back to the caller
    // as they are.
    if (played != AdOutcome::WatchedSuccessfully) co_return played;
    co_return co_await ClaimVideoAdReward(packageId) ? played : AdOutcome::RewardNotClaimedProperly;
}

Task<bool> AdManager::ClaimVideoAdReward(int packageId) {
    const auto claimed = co_await server::Send<legacy::ClaimVideoAdRewardRequest>(packageId);
    // The income has to be reported before the wallet is refreshed below; afterwards the
    // difference to the new balance would be lost.
    if (claimed) {
        ReportVideoIncome(ResourceCurrencyType::Coin, claimed->coinCount);
        ReportVideoIncome(ResourceCurrencyType::Gem, claimed->gemCount);
    }
    // A claim whose reply was lost may have paid too.
    data::RefreshWalletAndAnnounce();
    // Sent after a failed claim as well, like the refresh above.
    foundation::Events().Propagate(foundation::UserProfileWasUpdated(), this);
    co_return static_cast<bool>(claimed);
}

void AdManager::ShowLuckyWheelAd(Action onAdNotAvailable, Action onAdWatchedSuccessfully,
                                 Action onAdNotSeenCompletely) {
    // Wraps a callback so that the next wheel video is prepared before the caller hears of this
    // one's end. onAdNotAvailable goes in unwrapped, as no video was used up.
    const auto afterPreparing = [this](Action next) {
        return Bind(this, [this, next] {
            PrepareAdForLuckywheelIfItsOkay();
            Call(next);
        });
    };
    Advertisements().ShowAdIfAvailable(AdType::LuckyWheel, afterPreparing(onAdWatchedSuccessfully),
                                       afterPreparing(onAdNotSeenCompletely), onAdNotAvailable);
}

}  // namespace dezaz::shop
