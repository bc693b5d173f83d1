#pragma once

#include "engine/async/Task.h"
#include "foundation/locator/Service.h"
#include "foundation/platform/ads/IAdManagerService.h"

namespace dezaz::foundation {

class TapsellAdService final : public Object, public Service, public IAdManagerService {
public:
    TapsellAdService();

    // This SDK sets itself up.
    void Initialize() override {}
    void PrepareAd(AdType adType) override { RequestAd(adType, ZoneOf(adType).id); }
    // Also while the ad is still loading: a showing waits for it.
    bool IsAdAvailable(AdType adType) const override;
    void ShowAdIfAvailable(AdType adType, Action onAdSeenCompletely, Action onAdSeenNotCompletely,
                           Action onAdNotAvailable) override;
    void RequestAd(AdType adType, const std::string& placementId) override;

private:
    struct Zone {
        std::string id;
        std::string loadedAdId;
        bool isLoading = false;
    };

    // Takes a share of the service, so that the showing is answered even if the handler drops it meanwhile.
    static Task<> ShowWhenLoaded(std::shared_ptr<TapsellAdService> self, AdType adType, Action onAdSeenCompletely,
                                 Action onAdSeenNotCompletely, Action onAdNotAvailable);
    Zone& ZoneOf(AdType adType) { return zones_[static_cast<int>(adType)]; }

    Zone zones_[2];
};

}  // namespace dezaz::foundation
