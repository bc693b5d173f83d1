#pragma once

#include <memory>
#include <string>

#include "engine/base/Action.h"

// What the client asks of the ad networks' SDKs. All their callbacks come on the main thread.
namespace dezaz::foundation {

class AdiverySdk {
public:
    struct Listener {
        Callback<const std::string& /*placementId*/, const std::string& /*reason*/> onError;
        Callback<bool /*isRewarded*/> onRewardedAdClosed;
    };

    virtual ~AdiverySdk() = default;
    virtual void Configure(const std::string& applicationId) = 0;
    virtual void PrepareRewardedAd(const std::string& placementId) = 0;
    virtual bool IsLoaded(const std::string& placementId) const = 0;
    virtual void Show(const std::string& placementId) = 0;
    // For the rest of the process.
    virtual void AddListener(Listener listener) = 0;
};

class TapsellSdk {
public:
    enum class Completion { Completed, Skipped, Unknown };
    using TextCallback = Callback<const std::string&>;

    virtual ~TapsellSdk() = default;
    virtual void RequestRewardedAd(const std::string& zoneId, TextCallback onAdId, TextCallback onError) = 0;
    virtual void ShowRewardedAd(const std::string& adId, Callback<Completion> onClosed, TextCallback onFailed) = 0;
};

// As Global<AdNetworks>(). They are the local forms until a platform's host puts its own here.
struct AdNetworks {
    AdNetworks();

    std::shared_ptr<AdiverySdk> adivery;
    std::shared_ptr<TapsellSdk> tapsell;
};

// The build's ids at the networks, authored in AdNetworksConfig.xml.
struct AdNetworksConfig {
    static const AdNetworksConfig& OfBuild();

    std::string adiveryApplicationId;
    std::string adiveryShopPlacement;
    std::string adiveryLuckyWheelPlacement;
    std::string tapsellShopZone;
    std::string tapsellLuckyWheelZone;
};

}  // namespace dezaz::foundation
