/*
 * Plays the part of both ad SDKs with a timer and a popup. Load puts a placement in the loaded set
 * after a delay, and Play takes it out again and opens the video, so one load serves one showing.
 * Each SDK form then turns the plain yes or no of these two into its own callbacks.
 */
#include "foundation/platform/ads/LocalAdNetworks.h"

#include "engine/base/Bind.h"
#include "engine/tween/Tweens.h"
#include "foundation/platform/ads/Popup_StandInVideo.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::foundation {

void LocalAdNetwork::Load(const std::string& placement, Callback<bool> onDone) {
    Tweens::DelayedCall(this, loadSeconds, [this, placement, onDone = std::move(onDone)] {
        // hasAds is read when the delay ends, so changing it during a load still counts. The
        // placement goes in before onDone, which may look for it.
        if (hasAds) loaded_.insert(placement);
        onDone(hasAds);
    });
}

bool LocalAdNetwork::Play(const std::string& placement, Callback<bool> onClosed) {
    // The ad is used up here even if the popup then fails to open.
    auto* video = loaded_.erase(placement) ? Popups().OpenPopup<Popup_StandInVideo>() : nullptr;
    // onClosed is not called in this case; the caller has to answer.
    if (!video) return false;
    shown.push_back(placement);
    video->Setup(Bind(this, std::move(onClosed)));
    return true;
}

void LocalAdivery::PrepareRewardedAd(const std::string& placementId) {
    if (!isConfigured_) return;
    Load(placementId, [this, placementId](bool isLoaded) {
        // Success is not reported, as the listener has no callback for it; IsLoaded tells.
        if (isLoaded) return;
        for (const Listener& listener : listeners_) Call(listener.onError, placementId, "no ad");
    });
}

void LocalAdivery::Show(const std::string& placementId) {
    const auto close = [this](bool isRewarded) {
        for (const Listener& listener : listeners_) Call(listener.onRewardedAdClosed, isRewarded);
    };
    // A video that did not open is reported as closed without a reward.
    if (!Play(placementId, close)) close(false);
}

void LocalTapsell::RequestRewardedAd(const std::string& zoneId, TextCallback onAdId, TextCallback onError) {
    Load(zoneId, [=](bool isLoaded) { isLoaded ? onAdId(zoneId) : onError("no ad"); });
}

void LocalTapsell::ShowRewardedAd(const std::string& adId, Callback<Completion> onClosed, TextCallback onFailed) {
    const auto close = [onClosed](bool isRewarded) {
        onClosed(isRewarded ? Completion::Completed : Completion::Skipped);
    };
    if (!Play(adId, close)) onFailed("unknown ad id");
}

}  // namespace dezaz::foundation
