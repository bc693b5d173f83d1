/*
 * Shows Adivery's rewarded ads and brings the SDK's closing report back to whoever asked for the
 * showing. The report names no placement, so the two outcome actions wait in one process-wide
 * listener, which holds a single showing at a time. RequestAd attaches that listener before it
 * asks for an ad, so an ad loaded through it has someone to report to.
 */
#include "foundation/platform/ads/AdiveryAdService.h"

#include "engine/base/Bind.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "foundation/platform/ads/AdNetworks.h"

namespace dezaz::foundation {
namespace {

AdiverySdk& Adivery() {
    return *Global<AdNetworks>().adivery;
}

// The SDK keeps its listener for good while the services are built anew at every start-up, so the listener and the
// showing in progress belong to the process and not to a service.
struct AdiveryListener : Object {
    void AttachOnce() {
        // AddListener cannot be undone, so the flag is raised in the same step that tests it and
        // later requests turn back here.
        if (std::exchange(haveListenersBeenAdded, true)) return;
        const auto logError = [](const std::string& placementId, const std::string& reason) {
            Log::Info("[AdvertisementService]: Placement error: {} ~  Reason: {}", placementId, reason);
        };
        Adivery().AddListener({logError, Bind(this, &AdiveryListener::OnClosed)});
    }

    void OnClosed(bool isRewarded) {
        // Both actions leave the listener before either is called, so an action that starts
        // another showing does not have its new actions wiped.
        const Action completely = std::exchange(onAdSeenCompletely, {});
        const Action notCompletely = std::exchange(onAdSeenNotCompletely, {});
        Call(isRewarded ? completely : notCompletely);
    }

    bool haveListenersBeenAdded = false;
    Action onAdSeenCompletely;
    Action onAdSeenNotCompletely;
};

}  // namespace

AdiveryAdService::AdiveryAdService()
    : SHOP_AD_ID(AdNetworksConfig::OfBuild().adiveryShopPlacement),
      LUCKYWHEEL_AD_ID(AdNetworksConfig::OfBuild().adiveryLuckyWheelPlacement) {
    // AdvertisementHandler prepares ads right after building the service and only then calls
    // Initialize, while LocalAdivery ignores requests until it is configured. The constructor
    // therefore configures the SDK itself.
    Initialize();
}

void AdiveryAdService::Initialize() {
    Adivery().Configure(AdNetworksConfig::OfBuild().adiveryApplicationId);
}

bool AdiveryAdService::IsAdAvailable(AdType adType) const {
    return Adivery().IsLoaded(PlacementOf(adType));
}

void AdiveryAdService::RequestAd(AdType, const std::string& placementId) {
    Global<AdiveryListener>().AttachOnce();
    Adivery().PrepareRewardedAd(placementId);
}

void AdiveryAdService::ShowAdIfAvailable(AdType adType, Action onAdSeenCompletely, Action onAdSeenNotCompletely,
                                         Action onAdNotAvailable) {
    // A shop ad that is missing becomes the lucky wheel's; a missing lucky wheel ad stays itself
    // and fails the next check.
    const AdType shown = IsAdAvailable(adType) ? adType : AdType::LuckyWheel;
    if (!IsAdAvailable(shown)) return Call(onAdNotAvailable);
    auto& listener = Global<AdiveryListener>();
    // Stored before Show, because LocalAdivery reports a video it cannot open from within that
    // call.
    listener.onAdSeenCompletely = std::move(onAdSeenCompletely);
    listener.onAdSeenNotCompletely = std::move(onAdSeenNotCompletely);
    Adivery().Show(PlacementOf(shown));
}

}  // namespace dezaz::foundation
