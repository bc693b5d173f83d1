#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "foundation/locator/Service.h"

namespace dezaz::foundation {

namespace feature_keys {
inline constexpr char shopConfiguration[] = "shopConfiguration";
inline constexpr char seasonPass[] = "seasonpass";
}  // namespace feature_keys

// Lets a feature wait for a piece of the start-up's data.
class FeatureInitBufferService : public Service {
public:
    // The action runs once: when the key is marked ready, or now if it has been.
    virtual void Register(const std::string& featureKey, Action action) = 0;
    virtual void MarkReady(const std::string& featureKey) = 0;
    virtual bool IsReady(const std::string& featureKey) const = 0;
};

class FeatureInitBufferServiceImplementation final : public Object, public FeatureInitBufferService {
public:
    void Register(const std::string& featureKey, Action action) override;
    void MarkReady(const std::string& featureKey) override;
    bool IsReady(const std::string& featureKey) const override { return _readyFeatureKeys.contains(featureKey); }

private:
    std::map<std::string, std::vector<Action>> _callbacksByFeatureKey;
    std::set<std::string> _readyFeatureKeys;
};

}  // namespace dezaz::foundation
