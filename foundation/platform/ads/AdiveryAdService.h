/*
 * Presents Adivery's SDK as one of the handler's networks. It keeps no loading state of its own:
 * the SDK is asked each time whether a placement is loaded.
 */
#pragma once

#include "foundation/locator/Service.h"
#include "foundation/platform/ads/IAdManagerService.h"

namespace dezaz::foundation {

class AdiveryAdService final : public Object, public Service, public IAdManagerService {
public:
    AdiveryAdService();

    void Initialize() override;
    // Each call is a fresh request to the SDK; the handler checks IsAdAvailable first.
    void PrepareAd(AdType adType) override { RequestAd(adType, PlacementOf(adType)); }
    bool IsAdAvailable(AdType adType) const override;
    // The shop makes do with the lucky wheel's ad; not the other way round.
    void ShowAdIfAvailable(AdType adType, Action onAdSeenCompletely, Action onAdSeenNotCompletely,
                           Action onAdNotAvailable) override;
    void RequestAd(AdType adType, const std::string& placementId) override;

private:
    // Returns a reference to a member, so it lives as long as the service.
    const std::string& PlacementOf(AdType adType) const {
        return adType == AdType::Shop ? SHOP_AD_ID : LUCKYWHEEL_AD_ID;
    }

    std::string SHOP_AD_ID;
    std::string LUCKYWHEEL_AD_ID;
};

}  // namespace dezaz::foundation
