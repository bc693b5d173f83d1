#pragma once

#include <set>
#include <vector>

#include "engine/base/Object.h"
#include "foundation/platform/ads/AdNetworks.h"

namespace dezaz::foundation {

// An ad network without a network: it takes a moment to load, plays the stand-in video and keeps what it showed.
class LocalAdNetwork : public Object {
public:
    bool hasAds = true;
    float loadSeconds = 0.5f;
    // Placements and zones, oldest first.
    std::vector<std::string> shown;

protected:
    void Load(const std::string& placement, Callback<bool> onDone);
    bool Holds(const std::string& placement) const { return loaded_.contains(placement); }
    // False when the placement is not loaded or the video cannot be opened.
    bool Play(const std::string& placement, Callback<bool> onClosed);

private:
    std::set<std::string> loaded_;
};

class LocalAdivery final : public LocalAdNetwork, public AdiverySdk {
public:
    void Configure(const std::string& applicationId) override { isConfigured_ = !applicationId.empty(); }
    void PrepareRewardedAd(const std::string& placementId) override;
    bool IsLoaded(const std::string& placementId) const override { return Holds(placementId); }
    void Show(const std::string& placementId) override;
    void AddListener(Listener listener) override { listeners_.push_back(std::move(listener)); }

private:
    bool isConfigured_ = false;
    std::vector<Listener> listeners_;
};

// An ad's id is that of its zone.
class LocalTapsell final : public LocalAdNetwork, public TapsellSdk {
public:
    void RequestRewardedAd(const std::string& zoneId, TextCallback onAdId, TextCallback onError) override;
    void ShowRewardedAd(const std::string& adId, Callback<Completion> onClosed, TextCallback onFailed) override;
};

}  // namespace dezaz::foundation
