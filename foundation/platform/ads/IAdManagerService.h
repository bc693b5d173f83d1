/*
 * Sets the common face of the ad networks, so that the handler can load and show ads without
 * knowing whose they are.
 */
#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/reflect/Enum.h"

namespace dezaz::foundation {

// TapsellAdService indexes its two zones by these values, so a new kind needs a zone there too.
enum class AdType { Shop, LuckyWheel };
REFLECT_ENUM(AdType, Shop, LuckyWheel)

// One ad network, as the AdvertisementHandler sees it.
class IAdManagerService {
public:
    virtual ~IAdManagerService() = default;

    virtual void Initialize() = 0;
    virtual void PrepareAd(AdType adType) = 0;
    // What counts is up to the network: Adivery's ad must be loaded, Tapsell's may still be
    // loading.
    virtual bool IsAdAvailable(AdType adType) const = 0;
    virtual void ShowAdIfAvailable(AdType adType, Action onAdSeenCompletely, Action onAdSeenNotCompletely,
                                   Action onAdNotAvailable) = 0;
    virtual void RequestAd(AdType adType, const std::string& placementId) = 0;
};

}  // namespace dezaz::foundation
