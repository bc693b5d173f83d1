#pragma once

#include <memory>
#include <vector>

#include "foundation/locator/Service.h"
#include "foundation/platform/ads/IAdManagerService.h"

namespace dezaz::foundation {

// When the next network takes over: when the present one has no ad, after every use, or by lot after every use.
enum class AdServicePolicy { Failover, Sequential, Random };

struct AdServiceConfig;

// Shows rewarded videos. It keeps an ad of each kind loading, and picks the network by the server's policy.
class AdvertisementHandler final : public Object, public Service {
public:
    enum class AdServiceType { Adivery, Tapsell };

    // Builds the networks anew; the first call of a run asks the server for its policy before that.
    void Initialize();
    void GetAdNetworkPolicy();
    void SetupAdvertisementHandler(const AdServiceConfig& config);

    void PrepareAd(AdType adType);
    bool IsAdReady(AdType adType) const;
    // Unlike IsAdReady, moves on to another network when the present one has nothing.
    bool IsAdAvailable(AdType adType);
    // One of the three is called, unless the network cannot tell how its ad ended.
    void ShowAdIfAvailable(AdType adType, Action onAdSeenCompletely, Action onAdSeenNotCompletely,
                           Action onAdNotAvailable);
    void SwitchAdService(AdType LastAdTypeCalled);

private:
    using Network = std::shared_ptr<IAdManagerService>;

    Network NetworkOf(AdServiceType type) const;
    Network CurrentNetwork() const;

    bool isHaveConfig = false;
    std::vector<std::pair<AdServiceType, Network>> adServices;
    // Holds only networks of adServices, and is empty only when that is.
    std::vector<AdServiceType> prioritizedServices;
    AdServicePolicy policy = AdServicePolicy::Failover;
    int currentServiceIndex = 0;
};

struct AdServiceConfig {
    std::vector<AdvertisementHandler::AdServiceType> ServiceTypes;
    std::vector<AdvertisementHandler::AdServiceType> PriorityList;
    AdServicePolicy Policy = AdServicePolicy::Failover;
};

}  // namespace dezaz::foundation
