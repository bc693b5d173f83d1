/*
 * Loads Tapsell's ads by zone and shows them by the ad id that each load returns. A zone goes from
 * loading to holding an id, and a showing takes that id out, so it is used once. A showing asked
 * for during a load waits for it in a coroutine, for a limited time.
 */
#include "foundation/platform/ads/TapsellAdService.h"

#include "engine/async/Tasks.h"
#include "engine/base/Bind.h"
#include "engine/base/Global.h"
#include "foundation/platform/ads/AdNetworks.h"

namespace dezaz::foundation {
namespace {

// How long a showing waits for its ad to load: 5 seconds.
constexpr int tapsellPatienceMilliseconds = 5000;

}  // namespace

TapsellAdService::TapsellAdService() {
    ZoneOf(AdType::Shop).id = AdNetworksConfig::OfBuild().tapsellShopZone;
    ZoneOf(AdType::LuckyWheel).id = AdNetworksConfig::OfBuild().tapsellLuckyWheelZone;
}

bool TapsellAdService::IsAdAvailable(AdType adType) const {
    const Zone& zone = zones_[static_cast<int>(adType)];
    // The handler relies on loading counting as available, also to avoid asking twice for the same
    // ad.
    return zone.isLoading || !zone.loadedAdId.empty();
}

void TapsellAdService::RequestAd(AdType adType, const std::string& placementId) {
    Zone& zone = ZoneOf(adType);
    zone.isLoading = true;
    const auto onAdId = [&zone](const std::string& adId) {
        zone.loadedAdId = adId;
        // The id is stored first, so a zone that has stopped loading without an id means a failed
        // load.
        zone.isLoading = false;
    };
    const auto onError = [&zone](const std::string&) { zone.isLoading = false; };
    Global<AdNetworks>().tapsell->RequestRewardedAd(placementId, Bind(this, onAdId), Bind(this, onError));
}

void TapsellAdService::ShowAdIfAvailable(AdType adType, Action onAdSeenCompletely, Action onAdSeenNotCompletely,
                                         Action onAdNotAvailable) {
    ShowWhenLoaded(Shared(this), adType, std::move(onAdSeenCompletely), std::move(onAdSeenNotCompletely),
                   std::move(onAdNotAvailable));
}

Task<> TapsellAdService::ShowWhenLoaded(std::shared_ptr<TapsellAdService> self, AdType adType,
                                        Action onAdSeenCompletely, Action onAdSeenNotCompletely,
                                        Action onAdNotAvailable) {
    Zone& zone = self->ZoneOf(adType);
    // Goes on as soon as loading ends either way, and at once if the ad is already there.
    co_await Within(tapsellPatienceMilliseconds, [&zone] { return !zone.isLoading; });
    // Reached when the load failed during the wait. A new load is started for the next showing.
    if (!self->IsAdAvailable(adType)) {
        self->PrepareAd(adType);
        co_return Call(onAdNotAvailable);
    }
    // The actions are copied into the callbacks, since the coroutine may have finished long before
    // the video closes.
    const auto onClosed = [=](TapsellSdk::Completion completion) {
        if (completion == TapsellSdk::Completion::Completed) Call(onAdSeenCompletely);
        if (completion == TapsellSdk::Completion::Skipped) Call(onAdSeenNotCompletely);
    };
    // A wait that ran out also comes here, as a zone still loading counts as available. Its id is
    // empty, which LocalTapsell answers through onFailed. Taking the id out marks the zone as
    // empty for the next PrepareAd.
    Global<AdNetworks>().tapsell->ShowRewardedAd(std::exchange(zone.loadedAdId, {}), onClosed,
                                                 [=](const std::string&) { Call(onAdNotAvailable); });
}

}  // namespace dezaz::foundation
